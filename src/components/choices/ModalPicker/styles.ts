import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_SECONDARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  field: {
    flexShrink: 1,
    minWidth: 80,
    height: 38,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 6,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: COLOR_SECONDARY__THEMED,
  },
  label: {
    ...buildDefaultFontStyle('300'),
    flexShrink: 1,
    paddingVertical: 2,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  arrow: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 5,
    paddingRight: 1,
    borderRadius: 30,
    backgroundColor: COLOR_BACKGROUND__THEMED,
  },

  prompt: {
    ...buildDefaultFontStyle('700'),
    marginTop: 8,
    fontSize: FONT_SIZE_LARGE,
    lineHeight: FONT_SIZE_LARGE * 1.2,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  wheel: { width: '100%', alignSelf: 'center' },
  wheelItem: { color: COLOR_TITLE_ACTIVE__THEMED },
});

/**
 * Lays Android's picker over the field, so that its arrow, 24 points from its right side, appears in the circle. Its
 * own text is transparent. As a child of the circle, the picker would get no touches from outside of it.
 */
export const androidPicker = StyleSheet.create({
  sign: { position: 'absolute', top: -7, right: -8, width: 50, height: 50, color: 'transparent' },
  // Without an arrow, the picker covers the whole field. It isn't fully transparent, or screen readers would skip it.
  field: { ...StyleSheet.absoluteFill, opacity: 0.01 },
});
