import { ActivityIndicator } from 'react-native';

import { COLOR_TITLE_ACTIVE__THEMED, useThemeContext } from '#/theme';

/** A small spinner in the place of a value that is still loading. */
export function ValueSpinner() {
  const color = useThemeContext().choose(COLOR_TITLE_ACTIVE__THEMED);
  return <ActivityIndicator size="small" color={color} accessibilityLabel="Загрузка" />;
}
