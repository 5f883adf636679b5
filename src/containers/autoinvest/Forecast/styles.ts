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
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  title: { flex: 2 },
  title_text: { ...buildDefaultFontStyle('300'), ...TEXT },
  content: { ...buildDefaultFontStyle('500'), ...TEXT, flex: 3, textAlign: 'right' },
  content__highlighted: { ...buildDefaultFontStyle('600'), color: COLOR_PRIMARY__THEMED },
});
