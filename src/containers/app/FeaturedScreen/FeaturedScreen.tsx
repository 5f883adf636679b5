/*
 * Lays out one message in a column: an optional back button, the texts, a picture and a footer.
 * Parts without content are left out together with their wrapper, because an empty one would still
 * add a gap to the column.
 */
import type { ReactNode } from 'react';
import { Image, View, type ImageSourcePropType } from 'react-native';

import { BackButton } from '#/components/buttons/BackButton/BackButton';
import { Text } from '#/components/text/Text/Text';

import { styleBuilder } from './styles';

export type FeaturedScreenProps = {
  title: string;
  description?: string;
  image?: ImageSourcePropType;
  /** A drawing above the image, or in place of it. */
  iconElement?: ReactNode;
  footer?: ReactNode;
  allowBack?: boolean;
  /**
   * Has an effect only together with `allowBack`, which draws the button.
   */
  onBack?: () => void;
};

/** One message with a title, a picture, and buttons in its footer. */
export function FeaturedScreen({
  title,
  description,
  image,
  iconElement,
  footer,
  allowBack,
  onBack,
}: FeaturedScreenProps) {
  const styles = styleBuilder.use();
  // `Boolean` turns an empty text or a 0 into false. On its own, such a value would be drawn as
  // bare text in a `View`, which React Native doesn't allow.
  return (
    <View style={styles.screen}>
      {allowBack && (
        <View style={styles.back}>
          <BackButton onClick={onBack} />
        </View>
      )}
      <View style={styles.message}>
        <Text style={styles.title} accessibilityRole="header">
          {title}
        </Text>
        {Boolean(description) && <Text style={styles.description}>{description}</Text>}
      </View>
      {Boolean(iconElement) && <View style={styles.picture}>{iconElement}</View>}
      {image && (
        <View style={styles.picture}>
          <Image source={image} style={styles.image} />
        </View>
      )}
      {Boolean(footer) && <View>{footer}</View>}
    </View>
  );
}
