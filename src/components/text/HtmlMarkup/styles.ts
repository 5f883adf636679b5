import {
  buildDefaultFontStyle,
  COLOR_SUCCESS,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XLARGE,
  FONT_SIZE_XXLARGE,
  type FontWeight,
} from '#/theme';

const text = (weight: FontWeight, size: number, lineHeight: number) => ({
  ...buildDefaultFontStyle(weight),
  fontSize: size,
  lineHeight: size * lineHeight,
  color: COLOR_TITLE_ACTIVE__THEMED,
});

export const styleBuilder = createStyleBuilder({
  document: { flexDirection: 'column', gap: 12 },
  text: text('500', FONT_SIZE_SMALL, 1.2),
  text_bold: { ...buildDefaultFontStyle('700'), color: COLOR_TITLE_ACTIVE__THEMED },
  text_type__h1: text('700', FONT_SIZE_XXLARGE, 1.3),
  text_type__h2: text('700', FONT_SIZE_XLARGE, 1.3),
  text_type__h3: text('600', FONT_SIZE_LARGE, 1.2),
  text_type__h4: text('600', FONT_SIZE_NORMAL, 1.2),
  // Headings of the two lowest levels look like plain text.
  text_type__h5: {},
  text_type__h6: {},
  linkText: {
    color: COLOR_SUCCESS,
    textDecorationLine: 'underline',
    textDecorationColor: COLOR_SUCCESS,
  },
  /** Cancels the margins below the list and its last item, because the document already has a gap there. */
  list: { marginBottom: -20 },
  image: { width: '100%' },
});
