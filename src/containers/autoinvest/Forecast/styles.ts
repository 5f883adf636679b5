import {
  buildDefaultFontStyle,
  COLOR_PRIMARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

const TEXT = {
  fontSize: FONT_SIZE_SMALL,
  lineHeight: FONT_SIZE_SMALL * 1.3,
  color: COLOR_TITLE_ACTIVE__THEMED,
};

export const styleBuilder = createStyleBuilder({
  row: {
    width: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 8,
    paddingVertical: 6,
  },
  // If long amounts in large letters leave the title less than this, they move below it.
  title: { flexGrow: 1, flexShrink: 1, flexBasis: '40%' },
  title_text: { ...buildDefaultFontStyle('300'), ...TEXT },
  content: { ...buildDefaultFontStyle('500'), ...TEXT, marginLeft: 'auto', textAlign: 'right' },
  content__highlighted: { ...buildDefaultFontStyle('600'), color: COLOR_PRIMARY__THEMED },
});
