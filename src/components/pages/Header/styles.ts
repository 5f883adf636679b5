import {
  buildDefaultFontStyle,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  header: { marginBottom: 20 },
  titleRow: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    justifyContent: 'space-between',
  },
  titleRow__center: { justifyContent: 'center' },
  // A long title goes on in the next line.
  title: { maxWidth: '100%' },
  text: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_XLARGE,
    lineHeight: FONT_SIZE_XLARGE * 1.4,
    marginRight: 10,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  content: { marginTop: 8 },
});
