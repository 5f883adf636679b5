import { ActivityIndicator, type StyleProp, type ViewStyle } from 'react-native';

import { COLOR_INDICATOR__THEMED, useThemeContext } from '#/theme';

export type ThemedActivityIndicatorProps = {
  size?: 'small' | 'large';
  style?: StyleProp<ViewStyle>;
};

export function ThemedActivityIndicator({ size, style }: ThemedActivityIndicatorProps) {
  const color = useThemeContext().choose(COLOR_INDICATOR__THEMED);
  return (
    <ActivityIndicator size={size} style={style} color={color} accessibilityLabel="Загрузка" />
  );
}
