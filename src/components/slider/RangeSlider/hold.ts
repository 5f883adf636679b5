import type { RefObject } from 'react';

import { positionAt, snapToStep, type Scale } from './scale';

export type ThumbName = 'low' | 'high';

export type Positions = Record<ThumbName, number>;

/** A thumb under the finger, and the positions as they are since the finger came. */
export type Held = Positions & { thumb: ThumbName };

export type HoldOptions = Positions & {
  scale: Scale;
  /** Whether only the lower thumb is there. */
  isSingle: boolean;
  /**
   * Called by the investor's own moves only, when a thumb has come to another step; with what the same touch reported
   * before, which a form that redraws slowly may not hold yet.
   */
  onMove: (positions: Positions, reported?: Positions) => void;
  setScrollEnable?: (flag: boolean) => void;
};

/** Thumbs may meet, but not pass each other. */
export function keepApart(thumb: ThumbName, position: number, { low, high }: Positions): number {
  return thumb === 'low' ? Math.min(position, high) : Math.max(position, low);
}

/** What becomes of a finger's touch: which positions it leads to, and that the page rests meanwhile. */
export function buildHold(latest: RefObject<HoldOptions>, draw: (held?: Held) => void) {
  let held: Held | undefined;
  let pulled: { thumb: ThumbName; place: number } | undefined;
  let reported: Positions | undefined;
  let frame: number | undefined;

  function follow() {
    frame = undefined;
    if (!held || !pulled) {
      return;
    }
    const { scale, isSingle, onMove } = latest.current;
    const { thumb, place } = pulled;
    const nearest = snapToStep(scale, positionAt(scale, place));
    const position = isSingle ? nearest : keepApart(thumb, nearest, held);
    const hasMoved = position !== held[thumb];
    if (hasMoved || thumb !== held.thumb) {
      held = { ...held, thumb, [thumb]: position };
      draw(held);
    }
    if (hasMoved) {
      const before = reported;
      reported = held;
      onMove(held, before);
    }
  }

  function letGo() {
    if (frame !== undefined) {
      cancelAnimationFrame(frame);
      frame = undefined;
    }
    pulled = undefined;
    reported = undefined;
    if (held) {
      held = undefined;
      latest.current.setScrollEnable?.(true);
      draw(undefined);
    }
  }

  return {
    begin(thumb: ThumbName) {
      const { low, high, setScrollEnable } = latest.current;
      held = { thumb, low, high };
      setScrollEnable?.(false);
      draw(held);
    },
    pull(thumb: ThumbName, place: number) {
      pulled = { thumb, place };
      // While the form redraws slowly, moves pile up: only the last of them counts.
      frame ??= requestAnimationFrame(follow);
    },
    end() {
      follow();
      letGo();
    },
    letGo,
  };
}
