import { StyleSheet } from 'react-native';

import { buildDefaultFontStyle, COLOR_ERROR, COLOR_OFF_WHITE, FONT_SIZE_SMALL } from '#/theme';

// The badge is a circle around a single digit, and grows into a pill for a longer text.
export const styles = StyleSheet.create({
  badge: {
    minWidth: 20,
    height: 20,
    borderRadius: 10,
    paddingHorizontal: 5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: COLOR_ERROR,
    elevation: 1,
    zIndex: 1,
  },
  badge__small: { minWidth: 14, height: 14, borderRadius: 7, paddingHorizontal: 3 },
  text: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    textAlign: 'center',
    color: COLOR_OFF_WHITE,
  },
  text__small: { fontSize: 10, lineHeight: 12 },
});
