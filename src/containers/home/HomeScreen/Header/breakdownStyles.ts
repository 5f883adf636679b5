import { StyleSheet } from 'react-native';

import { buildDefaultFontStyle, COLOR_OFF_WHITE, FONT_SIZE_SMALL } from '#/theme';

const text = { fontSize: FONT_SIZE_SMALL, lineHeight: FONT_SIZE_SMALL * 1.3 };

export const breakdownStyles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 5, marginBottom: 12 },
  title: { ...text, ...buildDefaultFontStyle('300'), color: COLOR_OFF_WHITE },
  value: { ...text, ...buildDefaultFontStyle('500') },
});
