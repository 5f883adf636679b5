/*
 * Styles the card, the layer that covers it during a press, and its texts. The title takes the
 * free width of the header, so a long one wraps and doesn't push the checkbox out.
 */
import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BODY,
  COLOR_OFF_WHITE,
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  COLOR_WHITE_CARD_SHADOW,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  SHADOW_DEFAULT,
} from '#/theme';

/**
 * `card` and `pressed` must keep the same radius of 12: the card doesn't clip its content, so the
 * layer would stick out at the corners.
 */
export const styleBuilder = createStyleBuilder({
  card: {
    marginBottom: 20,
    padding: 20,
    borderRadius: 12,
    backgroundColor: COLOR_OFF_WHITE__THEMED,
    ...SHADOW_DEFAULT,
  },
  // Drawn over the card's own colour. A translucent colour in its place would let the card's shadow shine through.
  pressed: {
    ...StyleSheet.absoluteFill,
    borderRadius: 12,
    backgroundColor: `${COLOR_WHITE_CARD_SHADOW}10`,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 14,
  },
  title: {
    ...buildDefaultFontStyle('500'),
    flex: 1,
    marginRight: 12,
    fontSize: FONT_SIZE_NORMAL,
    lineHeight: FONT_SIZE_NORMAL * 1.2,
    color: COLOR_TITLE_ACTIVE__THEMED,
  },
  description: {
    ...buildDefaultFontStyle('300'),
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.5,
    color: COLOR_BODY,
    '@theme(dark)': { color: COLOR_OFF_WHITE },
  },
});
