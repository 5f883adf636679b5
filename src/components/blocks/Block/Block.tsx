import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { BlockHeader, type BlockHeaderProps } from './BlockHeader';
import { styleBuilder } from './styles';

export type BlockProps = BlockHeaderProps & {
  noBackground?: boolean;
  noMargin?: boolean;
  noDelimiter?: boolean;
  noPadding?: boolean;
  shadow?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A card with an optional header. Screens are made of such cards. */
export function Block({
  noBackground,
  noMargin,
  noDelimiter,
  noPadding,
  shadow,
  style,
  children,
  ...header
}: BlockProps) {
  const styles = styleBuilder.use();
  const card = [
    !noBackground && styles.card,
    !noMargin && styles.card__margin,
    !noDelimiter && styles.card__delimiter,
    shadow && styles.card__shadow,
    style,
  ];
  const content = !noPadding && [
    styles.content,
    // The card itself has padding above its delimiter, so the content needs none there.
    !noDelimiter && styles.content__delimiter,
  ];
  return (
    <View style={card}>
      {Boolean(header.title || header.action) && <BlockHeader {...header} />}
      <View style={content}>{children}</View>
    </View>
  );
}
