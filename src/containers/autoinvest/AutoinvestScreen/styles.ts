import {
  buildDefaultFontStyle,
  COLOR_DELIMITER__THEMED,
  COLOR_GREY_DARK__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY_DARK,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XLARGE,
  SHADOW_DEFAULT,
} from '#/theme';

const TEXT = {
  ...buildDefaultFontStyle('400'),
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL * 1.4,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

export const ratingsStyleBuilder = createStyleBuilder({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 10,
    paddingHorizontal: 15,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_DELIMITER__THEMED,
  },
  cell: { ...TEXT, flex: 1 },
  cell__right: { textAlign: 'right' },
  cell__header: { color: COLOR_GREY_DARK__THEMED },
});

/** The room that the two buttons beside a strategy's name take, and the margins of the tab. */
export const AROUND_STRATEGY = 2 * 46 + 30;

export const strategyStyleBuilder = createStyleBuilder({
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 10 },
  header_title: { ...TEXT, flex: 1 },
  switcher: {
    flex: 3,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  switcher_title: { ...TEXT, ...buildDefaultFontStyle('600'), flex: 1, textAlign: 'center' },
  table: { borderRadius: 12, backgroundColor: COLOR_OFF_WHITE__THEMED, ...SHADOW_DEFAULT },
  bands: { overflow: 'hidden', borderRadius: 12 },
  band: { flexDirection: 'row', alignItems: 'center', minHeight: 40 },
  band__current: {
    backgroundColor: '#C4EDE0',
    '@theme(dark)': { backgroundColor: COLOR_PRIMARY_DARK },
  },
  band__next: { borderTopWidth: 1, borderTopColor: COLOR_DELIMITER__THEMED },
  balance: { ...TEXT, flex: 1, paddingVertical: 6, paddingLeft: 10 },
  shares: { flex: 2, flexDirection: 'row' },
  share: { ...TEXT, flex: 1, textAlign: 'center' },
  buttons: { gap: 10 },
});

export const detailsStyleBuilder = createStyleBuilder({
  title: {
    ...buildDefaultFontStyle('600'),
    marginBottom: 20,
    fontSize: FONT_SIZE_XLARGE,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  text: {
    ...buildDefaultFontStyle('300'),
    marginBottom: 30,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.3,
    textAlign: 'center',
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
});
