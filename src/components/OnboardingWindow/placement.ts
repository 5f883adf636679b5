import type { WindowRect } from './rects';

/** Between the target and the card. */
const GAP = 20;

export type CardPlace = {
  isAbove: boolean;
  /** Of the card with its pointer. */
  top: number;
  /** How far the pointer lies from the card's left edge. */
  pointerLeft: number;
};

const NO_CARD: WindowRect = { x: 0, y: 0, width: 0, height: 0 };

/** Puts the card below its target, or above one that lies low, where the card has the room. */
export function placeCard(target: WindowRect, card = NO_CARD, windowHeight: number): CardPlace {
  const below = target.y + target.height + GAP;
  const isAbove = below > 0.8 * windowHeight && card.height < 0.7 * windowHeight;
  const pointer = target.x + Math.round(target.width * 0.5) - 10 - card.x;
  return {
    isAbove,
    // Nobody could scroll to what lies beyond the top.
    top: isAbove ? Math.max(target.y - card.height - GAP, 0) : below,
    pointerLeft: pointer + 20 > card.width ? pointer - 10 : pointer,
  };
}
