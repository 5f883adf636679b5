import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import {
  Image,
  ScrollView,
  useWindowDimensions,
  View,
  type ImageSourcePropType,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { ThemedActivityIndicator } from '#/components/buttons/ThemedActivityIndicator/ThemedActivityIndicator';
import { MAX_FONT_SCALE, Text } from '#/components/text/Text/Text';
import {
  COLOR_GRADIENT_STORIES_FILL,
  COLOR_GRADIENT_STORIES_FILL2,
  type ColorGradient,
} from '#/theme';

import { styleBuilder } from './styles';

export type SlidesShowIconItemProps = {
  title?: string;
  iconImage?: ImageSourcePropType;
  loading?: boolean;
  /** A long text, which scrolls over the picture. */
  scrollContent?: ReactNode;
  /** A gradient for the background, in place of the theme's colour. */
  gradientColor?: ColorGradient;
};

/** On a screen of this width, the longest word of a title fills the line. Larger letters would split the word. */
const FILLED_WIDTH = 320;

/** A slide with a large picture and a title below it. */
export function SlidesShowIconItem({
  title,
  iconImage,
  loading,
  scrollContent,
  gradientColor,
}: SlidesShowIconItemProps) {
  const styles = styleBuilder.use();
  const fittingScale = Math.max(useWindowDimensions().width / FILLED_WIDTH, 1);
  const content = (
    <>
      <SafeAreaView style={[styles.header, Boolean(scrollContent) && styles.header__above_text]}>
        <View style={styles.picture_box}>
          {iconImage && <Image source={iconImage} style={styles.picture} />}
          {loading && <ThemedActivityIndicator size="large" style={styles.spinner} />}
        </View>
        {Boolean(title) && (
          <View style={styles.title_box}>
            <Text
              style={styles.title}
              maxFontSizeMultiplier={Math.min(fittingScale, MAX_FONT_SCALE)}
              accessibilityRole="header"
            >
              {title}
            </Text>
          </View>
        )}
      </SafeAreaView>
      {Boolean(scrollContent) && (
        <View style={styles.layer}>
          <ScrollView contentContainerStyle={styles.scrolled}>
            <LinearGradient {...COLOR_GRADIENT_STORIES_FILL} style={styles.text}>
              {scrollContent}
            </LinearGradient>
          </ScrollView>
          <LinearGradient {...COLOR_GRADIENT_STORIES_FILL2} style={styles.fade} />
        </View>
      )}
    </>
  );
  return gradientColor ? (
    <LinearGradient {...gradientColor} style={styles.slide}>
      {content}
    </LinearGradient>
  ) : (
    <View style={[styles.slide, styles.slide__plain]}>{content}</View>
  );
}
