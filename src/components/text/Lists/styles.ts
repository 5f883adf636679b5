import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

const line = { lineHeight: FONT_SIZE_SMALL * 1.2 };

const text = {
  ...buildDefaultFontStyle('300'),
  ...line,
  fontSize: FONT_SIZE_SMALL,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

/** The numbers and dots of a list stand in a column of this width, which grows for a long number or large letters. */
const marker = { minWidth: 20 };

export const styleBuilder = createStyleBuilder({
  orderedList: { paddingLeft: 10, marginBottom: 15 },
  orderedList_item: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    marginBottom: 5,
  },
  orderedList_item__withRoom: { paddingRight: 35 },
  orderedList_item_numberText: { ...text, ...marker, paddingRight: 4 },
  orderedList_item_numberText__white: { color: COLOR_OFF_WHITE },
  orderedList_item_dotText: {
    ...buildDefaultFontStyle('300'),
    ...line,
    ...marker,
    // The app's font draws a large dot.
    fontSize: 5,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  orderedList_item_content: { flex: 1 },
  orderedList_item_text: text,
  white: { color: COLOR_OFF_WHITE },
});
