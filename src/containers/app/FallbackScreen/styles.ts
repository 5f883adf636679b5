/*
 * Lays out the fallback page: the middle part takes the height that the buttons leave, and centres
 * the image with a narrow title below it.
 */
import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  page: { flex: 1, backgroundColor: COLOR_OFF_WHITE__THEMED },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  title: {
    ...buildDefaultFontStyle('500'),
    maxWidth: 230,
    marginTop: 50,
    fontSize: 16,
    lineHeight: 22,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
