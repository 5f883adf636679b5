import { useFontScale } from '#/components/text/Text/fitting';
import {
  buildDefaultFontStyle,
  COLOR_OFF_WHITE__THEMED,
  COLOR_UNDERLAY__THEMED,
  createStyleBuilder,
  FONT_SIZE_LARGE,
  FONT_SIZE_NORMAL,
  FONT_SIZE_SMALL,
  FONT_SIZE_XLARGE,
  IS_THIN_SCREEN,
} from '#/theme';

export type FancyAlertSize = 'small';

const PADDING = 12;

/** Part of the window's width that a card leaves free. */
export const AROUND_CARD = 2 * (15 + 1);

/** Part of the window's width that isn't free for the columns of a card. */
export const AROUND_TEXTS = AROUND_CARD + 2 * PADDING;

export const PREFIX_SIZE = IS_THIN_SCREEN ? FONT_SIZE_NORMAL : FONT_SIZE_LARGE;

const TITLE_SIZE = IS_THIN_SCREEN ? FONT_SIZE_SMALL : FONT_SIZE_NORMAL;
const SMALL_DESCRIPTION_SIZE = IS_THIN_SCREEN ? FONT_SIZE_NORMAL : FONT_SIZE_LARGE;
const DESCRIPTION_SIZE = IS_THIN_SCREEN ? FONT_SIZE_NORMAL : FONT_SIZE_XLARGE;

/** The height of a card's texts at the normal size of letters. */
const TEXT_HEIGHT = 80;

/** The height of a card. It grows with the letters, so that none of the texts is cut. */
export const useFancyAlertHeight = (size?: FancyAlertSize) =>
  (size === 'small' ? 106 : 140) + Math.round(TEXT_HEIGHT * Math.max(useFontScale() - 1, 0));

/** Width against height of the pictures behind the cards. */
const PICTURE_SHAPE = 345 / 106;

/**
 * The size at which a picture covers a card. On a high card, only the left part of the picture is cut off, because what
 * it shows stands on its right.
 */
export const getPictureSize = (cardWidth: number, height: number) => ({
  width: Math.max(cardWidth, height * PICTURE_SHAPE),
  height,
});

export const styleBuilder = createStyleBuilder({
  card: { borderRadius: 12, overflow: 'hidden', backgroundColor: COLOR_OFF_WHITE__THEMED },
  surface: { flex: 1 },
  surface__pressed: { opacity: 0.85, backgroundColor: COLOR_UNDERLAY__THEMED },
  picture: { position: 'absolute', right: 0 },
  close: { position: 'absolute', top: 8, right: 8 },

  content: { flex: 1, flexDirection: 'row', padding: PADDING, paddingVertical: 9 },
  texts: { flex: 2, minWidth: '40%', justifyContent: 'center' },
  texts__besideIcon: { flex: 1 },
  side: { flex: 1, alignItems: 'flex-end', justifyContent: 'center' },
  prefix: { ...buildDefaultFontStyle('600'), lineHeight: PREFIX_SIZE * 1.2 },
  // Gives way if the title takes two lines.
  gap: { height: 15, flexShrink: 1 },
  title: {
    ...buildDefaultFontStyle('300'),
    marginBottom: 3,
    fontSize: TITLE_SIZE,
    lineHeight: TITLE_SIZE * 1.3,
  },
  title__small: { lineHeight: TITLE_SIZE * 1.1 },
  description: {
    ...buildDefaultFontStyle('500'),
    fontSize: DESCRIPTION_SIZE,
    lineHeight: DESCRIPTION_SIZE * 1.2,
  },
  description__small: {
    fontSize: SMALL_DESCRIPTION_SIZE,
    lineHeight: SMALL_DESCRIPTION_SIZE * 1.2,
  },
  badge: { position: 'absolute', top: 0, right: 0 },
  badge__besideButton: { right: 30 },
  icon: { width: '100%', height: '100%', maxHeight: 100 },
});
