import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_DELIMITER__THEMED,
  COLOR_GREY,
  COLOR_GREY_DARK,
  COLOR_INPUT__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_UNDERLAY__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  SHADOW_BUTTON,
} from '#/theme';

const text = {
  ...buildDefaultFontStyle('400'),
  fontSize: FONT_SIZE_NORMAL,
  lineHeight: FONT_SIZE_NORMAL * 1.3,
  color: COLOR_TITLE_ACTIVE__THEMED,
};
const badgeText = { ...text, fontSize: FONT_SIZE_SMALL, lineHeight: FONT_SIZE_SMALL * 1.3 };

export const styleBuilder = createStyleBuilder({
  buttons: {
    position: 'absolute',
    right: 15,
    bottom: 15,
    left: 15,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 5,
    pointerEvents: 'box-none',
  },
  button: SHADOW_BUTTON,
  button__sort: { flexGrow: 65, flexShrink: 1, flexBasis: 0 },
  button__filter: { flexGrow: 35, flexShrink: 1, flexBasis: 0 },

  sheet_header: {
    flexDirection: 'row',
    // In large letters, title and link need a line each on a small phone.
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 15,
    marginBottom: 10,
  },
  sheet_title: {
    ...text,
    ...buildDefaultFontStyle('500'),
    flexShrink: 1,
    fontSize: FONT_SIZE_LARGE,
    lineHeight: FONT_SIZE_LARGE * 1.3,
  },

  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: COLOR_DELIMITER__THEMED,
  },
  choice__pressed: { backgroundColor: COLOR_UNDERLAY__THEMED },
  choice_text: { ...text, flex: 1 },
  // A long value is cut off. Otherwise, it would leave its field the width of a single letter.
  field: { ...text, maxWidth: '65%' },
  summary: { ...text, flex: 1, marginLeft: 10, textAlign: 'right' },
  summary__any: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY_DARK } },

  badges: { marginTop: 10, flexGrow: 0 },
  badges_row: { gap: 8 },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 32,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 16,
    backgroundColor: COLOR_INPUT__THEMED,
  },
  badge__pressed: { backgroundColor: COLOR_UNDERLAY__THEMED },
  badge_circle: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    backgroundColor: COLOR_GREY,
    '@theme(dark)': { backgroundColor: COLOR_BODY },
  },
  badge_cross: { ...badgeText, fontSize: 12, lineHeight: 15 },
  badge_title: { ...badgeText, color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY_DARK } },
  badge_values: badgeText,
});
