import {
  buildDefaultFontStyle,
  COLOR_BACKGROUND__THEMED,
  COLOR_BODY,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
} from '#/theme';

const text = {
  ...buildDefaultFontStyle('300'),
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL * 1.2,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

export const styleBuilder = createStyleBuilder({
  table: {
    width: '100%',
    marginVertical: 12,
    paddingTop: 14,
    paddingBottom: 6,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: COLOR_BACKGROUND__THEMED,
    '@theme(dark)': { borderWidth: 1, borderColor: COLOR_BODY },
  },
  table__noMargin: { marginBottom: 0 },
  table__noBackground: { backgroundColor: COLOR_OFF_WHITE__THEMED, borderColor: 'transparent' },
  table__noPadding: { paddingTop: 0, paddingBottom: 0, paddingHorizontal: 0 },
  table__noBorder: { borderColor: 'transparent' },
  table__compact: { marginTop: 0 },
  table__transparent: { backgroundColor: 'transparent', borderColor: 'transparent' },

  line: { marginBottom: 15 },
  line__row: { flexDirection: 'row', alignItems: 'center' },
  line__column: { rowGap: 6 },
  line__compact: { marginBottom: 6 },
  cell: { paddingRight: 4 },
  hinted: { alignSelf: 'flex-start' },

  text__compact: { fontSize: FONT_SIZE_XSMALL, lineHeight: FONT_SIZE_XSMALL * 1.2 },
  title: text,
  title__bold: buildDefaultFontStyle('500'),
  title__large: { fontSize: FONT_SIZE_NORMAL, lineHeight: FONT_SIZE_NORMAL * 1.2 },
  value: text,
  value__bold: buildDefaultFontStyle('500'),
  value__large: { fontSize: FONT_SIZE_LARGE, lineHeight: FONT_SIZE_NORMAL * 1.2 },
  value__right: { textAlign: 'right' },
});
