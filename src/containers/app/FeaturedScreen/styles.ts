/*
 * Styles the message, with a smaller picture and narrower gaps on extra small screens.
 */
import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_XLARGE,
  IS_EXTRA_SMALL_SCREEN,
} from '#/theme';

/**
 * The side of a square frame. An image fills it with `contain`, so that it is shown whole whatever
 * its proportions, and a drawing is centred in it.
 */
const PICTURE_SIZE = IS_EXTRA_SMALL_SCREEN ? 200 : 260;

export const styleBuilder = createStyleBuilder({
  screen: { gap: IS_EXTRA_SMALL_SCREEN ? 16 : 24 },
  back: { flexDirection: 'row' },
  message: { gap: 8 },
  title: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_XLARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
  description: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
  picture: {
    width: PICTURE_SIZE,
    height: PICTURE_SIZE,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
  image: { width: '100%', height: '100%', resizeMode: 'contain' },
});
