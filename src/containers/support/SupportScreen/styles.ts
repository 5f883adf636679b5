import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE,
  COLOR_PREMIUM__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  content: { flexGrow: 1, paddingHorizontal: 15, paddingTop: 15 },
  manager: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 16,
    padding: 14,
    borderRadius: 12,
    backgroundColor: COLOR_PREMIUM__THEMED,
  },
  manager__pressed: { opacity: 0.8 },
  manager_text: { flex: 1, gap: 2 },
  manager_name: {
    ...buildDefaultFontStyle('600'),
    fontSize: FONT_SIZE_NORMAL,
    color: COLOR_OFF_WHITE,
  },
  manager_role: {
    ...buildDefaultFontStyle('400'),
    fontSize: FONT_SIZE_SMALL,
    color: COLOR_OFF_WHITE,
  },
});
