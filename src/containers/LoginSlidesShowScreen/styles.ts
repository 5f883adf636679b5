/*
 * Centres a slide vertically and pins a row of thin bars 64 points from the top. The bars are
 * positioned absolutely, so they take no room and don't push that centre down. A passed bar
 * changes only its background.
 */
import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
} from '../../theme';

export const styleBuilder = createStyleBuilder({
  screen: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: 20,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  bars: { position: 'absolute', top: 64, left: 20, right: 20, flexDirection: 'row', gap: 6 },
  bar: {
    flex: 1,
    height: 4,
    borderRadius: 2,
    backgroundColor: COLOR_GREY,
    '@theme(dark)': { backgroundColor: COLOR_BODY },
  },
  bar__passed: { backgroundColor: COLOR_PRIMARY__THEMED },
  title: {
    ...buildDefaultFontStyle('600'),
    fontSize: 24,
    lineHeight: 32,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
