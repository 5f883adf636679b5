import { useState } from 'react';
import { Image, View } from 'react-native';

import { useImageSource } from '#/components/text/imageSource/imageSource';
import { ThemedStyleValue, useThemeContext } from '#/theme';

import { styleBuilder } from './styles';

/** Shown for a company without a picture, and until its picture is there. */
const defaultPicture = new ThemedStyleValue<number>({
  light: require('#/img/company/company.png'),
  dark: require('#/img/company/company-dark.png'),
});

export function CompanyPicture({ url }: { url?: string }) {
  const styles = styleBuilder.use();
  const source = useImageSource(url);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const ownPicture = useThemeContext().choose(defaultPicture);
  const isShown = Boolean(source) && state === 'shown';
  return (
    <View style={styles.picture}>
      {!isShown && <Image source={ownPicture} style={styles.picture_image} />}
      {source && state !== 'failed' && (
        <Image
          source={source}
          style={[styles.picture_image, !isShown && styles.picture_image__hidden]}
          onLoad={() => setState('shown')}
          onError={() => setState('failed')}
        />
      )}
    </View>
  );
}
