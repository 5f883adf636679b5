import { StyleSheet } from 'react-native';

import { buildDefaultFontStyle, COLOR_BODY, FONT_SIZE_SMALL } from '../../theme';

export const ROOM_BELOW = 15;

export const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  row__withMargin: { marginBottom: ROOM_BELOW },
  label: {
    ...buildDefaultFontStyle('500'),
    flexShrink: 1,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_BODY,
  },
});
