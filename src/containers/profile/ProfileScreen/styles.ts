import { StyleSheet } from 'react-native';

import { buildDefaultFontStyle, COLOR_NOTE, FONT_SIZE_SMALL } from '#/theme';

export const styles = StyleSheet.create({
  tariff: { ...buildDefaultFontStyle('300'), fontSize: FONT_SIZE_SMALL },
  limit: {
    ...buildDefaultFontStyle('300'),
    textAlign: 'right',
    color: COLOR_NOTE,
  },
  // The row signs out at the first press, so nobody should hit it by mistake.
  apart: { marginTop: 20, marginBottom: 8 },

  build: { marginTop: 20, gap: 5 },
  build_line: { ...buildDefaultFontStyle('400'), fontSize: 11, color: COLOR_NOTE },
});
