/*
 * Holds the themed styles of the welcome's title, text and picture.
 */
import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
} from '#/theme';

/**
 * The font spreads come first, so that the properties after them win. `picture__near` replaces
 * just the vertical margin, so it has to follow `picture` in a style list.
 */
export const styleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('600'),
    marginBottom: 8,
    fontSize: FONT_SIZE_LARGE,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  text: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  picture: { flexDirection: 'row', justifyContent: 'center', marginVertical: 50 },
  picture__near: { marginVertical: 20 },
});
