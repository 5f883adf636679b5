import type { ReactNode } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { os } from '#/platform/os';
import { FONT_SIZE_SMALL } from '#/theme';

import { styleBuilder } from './styles';

export type CardLogoProps = {
  image?: ImageSourcePropType;
  /** A white icon of size 10. It is shown on a green spot at the logo's edge. */
  bottomBadgeIcon?: ReactNode;
};

/** The logo's width and height. */
export const getLogoSize = () => Math.round(FONT_SIZE_SMALL * (os() === 'ios' ? 3.8 : 3.2));

export function CardLogo({ image, bottomBadgeIcon }: CardLogoProps) {
  const styles = styleBuilder.use();
  const size = getLogoSize();
  const circle = { width: size, height: size, borderRadius: Math.round(size / 2) };
  return (
    <View style={[styles.logo, { width: size }]}>
      <View style={[styles.picture, !image && styles.picture__empty, circle]}>
        {Boolean(image) && <Image source={image} style={circle} />}
      </View>
      {Boolean(bottomBadgeIcon) && (
        // On a small logo the badge moves left, or it would cover the text beside the logo.
        <View style={[styles.badge, { marginLeft: Math.min(34, size - 11) }]}>
          {bottomBadgeIcon}
        </View>
      )}
    </View>
  );
}
