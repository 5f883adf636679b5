import type { ReactNode } from 'react';
import { View } from 'react-native';

import { keepAmountsIn } from '../Text/amounts';
import { Text } from '../Text/Text';

import { styleBuilder } from './styles';

export type TextParagraphProps = {
  children?: ReactNode;
  type?: 'default' | 'success' | 'warning' | 'danger' | 'muted';
  align?: 'left' | 'center' | 'right';
  size?: 'default' | 'small';
  /** White text, for a background that is always dark. Wins over the colour of `type`. */
  white?: boolean;
  noMargin?: boolean;
  onPress?: () => unknown;
};

/** A paragraph of body text. */
export function TextParagraph({
  children,
  type = 'default',
  align = 'left',
  size = 'default',
  white,
  noMargin,
  onPress,
}: TextParagraphProps) {
  const styles = styleBuilder.use();
  return (
    <View style={!noMargin && styles.paragraph}>
      <Text
        style={[
          styles.paragraphText,
          styles[`paragraphText__type_${type}`],
          styles[`paragraphText__align_${align}`],
          styles[`paragraphText__size_${size}`],
          white && styles.white,
        ]}
        onPress={onPress && (() => onPress())}
        accessibilityRole={onPress && 'button'}
      >
        {keepAmountsIn(children)}
      </Text>
    </View>
  );
}
