/*
 * Looks of the popup card and its backdrop, where the size variants override the height and
 * margins of the base card.
 */
import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE__THEMED,
  COLOR_POPUP_BACKDROP,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_XLARGE,
} from '#/theme';

/**
 * The variants rely on their order in the card's style array: with both small and xsmall set, the
 * later xsmall wins with 40% height. Percentage margins count from the parent's width, not its
 * height, so 15% of a 400 point wide screen is 60 points.
 */
export const styleBuilder = createStyleBuilder({
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLOR_POPUP_BACKDROP },
  card: {
    alignSelf: 'center',
    width: '90%',
    height: '80%',
    marginTop: '15%',
    paddingVertical: 24,
    paddingHorizontal: 15,
    borderRadius: 24,
    overflow: 'hidden',
    backgroundColor: COLOR_OFF_WHITE__THEMED,
  },
  card__small: { height: '55%', marginTop: '30%' },
  card__xsmall: { height: '40%', minHeight: 250, marginTop: '50%' },
  card__fitting: {
    height: 'auto',
    minHeight: 200,
    maxHeight: '90%',
    marginTop: 'auto',
    marginBottom: 'auto',
  },
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: 20,
  },
  header__withoutTitle: { justifyContent: 'flex-end', marginBottom: 8 },
  title: {
    ...buildDefaultFontStyle('600'),
    flexShrink: 1,
    marginBottom: 12,
    fontSize: FONT_SIZE_XLARGE,
    lineHeight: FONT_SIZE_XLARGE,
    color: COLOR_TITLE_ACTIVE__THEMED,
    textAlign: 'center',
  },
  // Fills the card, but is only as high as its content if the card has no fixed height.
  body: { flexGrow: 1, flexShrink: 1 },
});
