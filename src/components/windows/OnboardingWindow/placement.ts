import type { WindowRect } from './rects';

/** Space between the target and the card. */
const GAP = 20;
const POINTER = 16;
/** Space below the card. */
const MARGIN = 10;
/** Space below the links in the card. */
const PADDING = 20;

export type CardPlace = {
  isAbove: boolean;
  /** Distance of the card, or of the pointer above it, from the top of the window. */
  top: number;
  /** How far the pointer lies from the card's left edge. */
  pointerLeft: number;
};

const NO_CARD: WindowRect = { x: 0, y: 0, width: 0, height: 0 };

const placeBelow = ({ y, height }: WindowRect) => y + height + GAP;

/**
 * Puts the card below its target, or above it if the target lies low or the card only fits there. A card that fits
 * nowhere may cover the target except for its upper third, so that its own buttons stay in sight. With large letters, it
 * may have to cover more: if only "Завершить" is in sight, the investor ends a tour that they wanted to go on with.
 */
export function placeCard(target: WindowRect, card = NO_CARD, windowHeight: number): CardPlace {
  const below = placeBelow(target);
  const above = target.y - card.height - GAP;
  const lowest = windowHeight - POINTER - card.height - MARGIN;
  const third = target.y + Math.round(target.height / 3);
  const isLow = below > 0.8 * windowHeight;
  const hidesLinks = third + POINTER + card.height - PADDING > windowHeight;
  const coversMore = hidesLinks && !isLow && lowest >= MARGIN;
  const isCutOff = below + POINTER + card.height > windowHeight;
  const isAbove = card.height < 0.7 * windowHeight && (isLow || (isCutOff && above > 0));
  const pointer = target.x + Math.round(target.width * 0.5) - 10 - card.x;
  return {
    isAbove,
    // With a negative distance, the card would begin where nobody can scroll to.
    top: isAbove
      ? Math.max(above, 0)
      : Math.min(below, coversMore ? lowest : Math.max(lowest, third)),
    pointerLeft: pointer + 20 > card.width ? pointer - 10 : pointer,
  };
}

/** Space kept free above the target, where many screens have a header that would cover it. */
const HEADER = 100;

/** How far the page must scroll to bring a low target to the window's middle, or the end of the card into sight. */
export function getWayUp(target: WindowRect, cardHeight: number, windowHeight: number): number {
  if (target.y > 0.7 * windowHeight) {
    return target.y - 0.5 * windowHeight;
  }
  const { isAbove } = placeCard(target, { ...NO_CARD, height: cardHeight }, windowHeight);
  const cutOff = placeBelow(target) + POINTER + cardHeight + MARGIN - windowHeight;
  return isAbove ? 0 : Math.max(Math.min(cutOff, target.y - HEADER), 0);
}

const MOST_ROOM = 100;
const LEAST_ROOM = 15;

/** Space above and below a card without a target. A small phone gets less, so that the card's buttons are in sight. */
export const roomAround = (card = NO_CARD, windowHeight: number) =>
  Math.max(Math.min((windowHeight - card.height) / 2, MOST_ROOM), LEAST_ROOM);
