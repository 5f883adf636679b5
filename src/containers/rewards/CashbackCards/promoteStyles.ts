import {
  buildDefaultFontStyle,
  COLOR_FORMER_RATE,
  COLOR_FORMER_RATE_WHITE,
  COLOR_OFF_WHITE,
  createStyleBuilder,
} from '#/theme';

export const styleBuilder = createStyleBuilder({
  former: { textDecorationLine: 'line-through', color: COLOR_FORMER_RATE },
  former__white: { color: COLOR_FORMER_RATE_WHITE },
  total: buildDefaultFontStyle('600'),
  total__white: { color: COLOR_OFF_WHITE },
});
