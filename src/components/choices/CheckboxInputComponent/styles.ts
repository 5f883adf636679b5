import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_OFF_WHITE,
  createStyleBuilder,
  FONT_SIZE_SMALL,
} from '#/theme';

export const ROOM_BELOW = 15;

export const styleBuilder = createStyleBuilder({
  row: { flexDirection: 'row', alignItems: 'center' },
  row__withMargin: { marginBottom: ROOM_BELOW },
  label: {
    ...buildDefaultFontStyle('500'),
    flexShrink: 1,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_OFF_WHITE },
  },
});
