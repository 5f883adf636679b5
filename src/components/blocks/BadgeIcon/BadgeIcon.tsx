import { View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '#/components/text/Text/Text';

import { styles } from './styles';

type Value = number | string | null | undefined;

export type BadgeIconProps = {
  value: Value;
  size?: 'default' | 'small';
  style?: StyleProp<ViewStyle>;
};

function getBadgeText(value: Value) {
  if (typeof value !== 'number') {
    return value;
  }
  if (value >= 10) {
    return '9+';
  }
  return value > 0 ? String(value) : undefined;
}

/** What screen readers say for a count, which would be a mere number after the name of a button. */
export const nameCount = (count: number) => `новое: ${count}`;

/** A red badge with a count or a short text. Without a value, or for a count of 0, nothing is drawn. */
export function BadgeIcon({ value, size = 'default', style }: BadgeIconProps) {
  const text = getBadgeText(value);
  if (!text) {
    return null;
  }
  const isSmall = size === 'small';
  return (
    <View style={[styles.badge, isSmall && styles.badge__small, style]}>
      <Text
        style={[styles.text, isSmall && styles.text__small]}
        allowFontScaling={false}
        accessibilityLabel={typeof value === 'number' ? nameCount(value) : undefined}
      >
        {text}
      </Text>
    </View>
  );
}
