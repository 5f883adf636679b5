import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND_LIGHT__THEMED,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

/** A grey that is readable in both themes. */
const grey = { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY_DARK } };

const centred = { ...buildDefaultFontStyle('300'), textAlign: 'center' as const };

export const styleBuilder = createStyleBuilder({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 20,
    backgroundColor: COLOR_BACKGROUND_LIGHT__THEMED,
  },
  phrase: { ...centred, fontSize: FONT_SIZE_NORMAL, color: COLOR_TITLE_ACTIVE__THEMED },
  restOfDots: { color: 'transparent' },
  attempt: {
    ...centred,
    marginTop: 8,
    fontSize: FONT_SIZE_XSMALL,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  apology: {
    ...centred,
    marginTop: 20,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.4,
    ...grey,
  },
  build: { position: 'absolute', bottom: 20, left: 0, right: 0 },
  buildLine: { ...centred, fontSize: 11, ...grey },
});
