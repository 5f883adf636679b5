import { StyleSheet } from 'react-native';

import { buildDefaultFontStyle, FONT_SIZE_SMALL } from '#/theme';

export const NAME_HEIGHT = 16;
export const MARGIN_TOP = 8;

export const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: MARGIN_TOP },
  line: { flex: 1, height: 2 },
  name: {
    ...buildDefaultFontStyle('500'),
    marginHorizontal: 10,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: NAME_HEIGHT,
  },
});
