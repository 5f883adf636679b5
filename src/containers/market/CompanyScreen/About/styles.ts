import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_GREY,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  // So low that the rate and the button below it can be seen on a small phone.
  picture: { width: '100%', aspectRatio: 3, borderRadius: 12, overflow: 'hidden' },
  picture_image: { position: 'absolute', width: '100%', height: '100%' },
  picture_image__hidden: { opacity: 0 },

  collection: { gap: 6, paddingTop: 12 },
  name: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_LARGE,
    lineHeight: FONT_SIZE_LARGE * 1.2,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  time: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.3,
    textAlign: 'center',
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_GREY },
  },
  button: { flexDirection: 'row' },
});
