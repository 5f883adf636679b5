/*
 * Styles the refusing link, whose text turns grey in the dark theme.
 */
import { COLOR_BODY, COLOR_GREY, createStyleBuilder } from '#/theme';

export const styleBuilder = createStyleBuilder({
  refuse: { alignSelf: 'center', paddingVertical: 10 },
  refuse__text: { color: COLOR_BODY, '@theme(dark)': { color: COLOR_GREY } },
});
