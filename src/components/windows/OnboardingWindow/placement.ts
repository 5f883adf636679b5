import type { WindowRect } from './rects';

/** Between the target and the card. */
const GAP = 20;
const POINTER = 16;
/** Below the card. */
const MARGIN = 10;

export type CardPlace = {
  isAbove: boolean;
  /** Of the card with its pointer. */
  top: number;
  /** How far the pointer lies from the card's left edge. */
  pointerLeft: number;
};

const NO_CARD: WindowRect = { x: 0, y: 0, width: 0, height: 0 };

const placeBelow = ({ y, height }: WindowRect) => y + height + GAP;

/**
 * Puts the card below its target, or above one that lies low, or where only that keeps the card's end in sight.
 * Where the card has no room at all, it covers all but the upper third of the target rather than hide its own buttons.
 */
export function placeCard(target: WindowRect, card = NO_CARD, windowHeight: number): CardPlace {
  const below = placeBelow(target);
  const above = target.y - card.height - GAP;
  const lowest = windowHeight - POINTER - card.height - MARGIN;
  const isCutOff = below + POINTER + card.height > windowHeight;
  const isAbove =
    card.height < 0.7 * windowHeight && (below > 0.8 * windowHeight || (isCutOff && above > 0));
  const pointer = target.x + Math.round(target.width * 0.5) - 10 - card.x;
  return {
    isAbove,
    // Nobody could scroll to what lies beyond the top.
    top: isAbove
      ? Math.max(above, 0)
      : Math.min(below, Math.max(lowest, target.y + Math.round(target.height / 3))),
    pointerLeft: pointer + 20 > card.width ? pointer - 10 : pointer,
  };
}

/** Many screens have one, which mustn't cover the target. */
const HEADER = 100;

/** How far the page should move so that a low target comes to the middle, or the end of the card below it into sight. */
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

/** Above and below a card that has no target: on a small phone its buttons should be in sight. */
export const roomAround = (card = NO_CARD, windowHeight: number) =>
  Math.max(Math.min((windowHeight - card.height) / 2, MOST_ROOM), LEAST_ROOM);
