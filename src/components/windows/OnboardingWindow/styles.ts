/*
 * Looks of the onboarding window: the dark parts and rounded corners around the lit spot, the hint
 * card with its pointer and dots, and the links that lead from step to step. What is the same in
 * both themes sits in a plain style sheet, while the card and its title go through the theme's
 * style builder, because their welcome variants use themed colours. The two halves meet at the
 * pointer, which has to keep the background colour of the ordinary card to look like a part of it.
 */
import { StyleSheet } from 'react-native';

import {
  buildDefaultFontStyle,
  COLOR_BLACK,
  COLOR_BODY,
  COLOR_GREY_DARK,
  COLOR_OFF_WHITE,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY,
  COLOR_SECONDARY,
  COLOR_TITLE_ACTIVE,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
} from '#/theme';

/** Opacity of the dark parts, and of the corners that round the lit spot. */
const DIM = 0.75;

/**
 * Shared by the three links of the navigation. It is spread while the style sheet below is being
 * created, so it has to be declared before it.
 */
const linkText = { ...buildDefaultFontStyle('500'), fontSize: FONT_SIZE_NORMAL };

/** Styles that are the same in both themes. */
export const styles = StyleSheet.create({
  dim: { position: 'absolute', backgroundColor: COLOR_BLACK, opacity: DIM },
  dim__full: StyleSheet.absoluteFill,
  spot: { position: 'absolute', justifyContent: 'space-between', opacity: DIM },
  corners: { flexDirection: 'row', justifyContent: 'space-between' },
  corner__topLeft: { transform: [{ rotate: '90deg' }] },
  corner__topRight: { transform: [{ rotate: '180deg' }] },
  corner__bottomRight: { transform: [{ rotate: '270deg' }] },

  target__block: { width: '100%' },
  content: { flexGrow: 1 },
  around: StyleSheet.absoluteFill,
  place: { marginHorizontal: 30, marginBottom: 10 },
  place__wide: { marginHorizontal: 15 },
  place__centred: {
    flexGrow: 1,
    justifyContent: 'center',
    marginHorizontal: 15,
  },
  place__hidden: { opacity: 0 },
  pointer: { width: 16, height: 16, backgroundColor: COLOR_TITLE_ACTIVE },

  header: { flexDirection: 'row', marginBottom: 12, paddingBottom: 8 },
  dots: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 5,
    paddingHorizontal: 30,
    paddingBottom: 25,
  },
  dot: { width: 4, height: 4, borderRadius: 5, backgroundColor: COLOR_BODY, opacity: 0.8 },
  dot__current: { backgroundColor: COLOR_PRIMARY },

  navigation: {
    flexDirection: 'row',
    // Large letters may not fit into one line on a small phone.
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    rowGap: 20,
  },
  steps: { flexDirection: 'row', gap: 20, marginLeft: 'auto' },
  complete: { ...linkText, lineHeight: FONT_SIZE_NORMAL, color: COLOR_BODY },
  previous: { ...linkText, color: COLOR_GREY_DARK },
  next: { ...linkText, color: COLOR_SECONDARY },
});

/**
 * The two welcome entries belong together: one swaps the card's background for a themed colour,
 * the other gives the title a themed colour to be read on it. They only override, so they must
 * come after the base style in a style array. Android draws the shadow from elevation, iOS from
 * the shadow offset, opacity and radius.
 */
export const cardStyleBuilder = createStyleBuilder({
  card: {
    paddingVertical: 20,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: COLOR_TITLE_ACTIVE,
    elevation: 2,
    shadowColor: COLOR_BLACK,
    shadowOpacity: 0.25,
    shadowRadius: 5,
    shadowOffset: { width: 5, height: 5 },
  },
  card__welcome: { borderRadius: 24, backgroundColor: COLOR_OFF_WHITE__THEMED },
  title: {
    ...buildDefaultFontStyle('500'),
    flex: 1,
    fontSize: FONT_SIZE_SMALL,
    lineHeight: FONT_SIZE_SMALL * 1.2,
    color: COLOR_OFF_WHITE,
  },
  title__welcome: { color: COLOR_TITLE_ACTIVE__THEMED },
});
