import type { RefObject } from 'react';

import { positionAt, snapToStep, type Scale } from './scale';

export type ThumbName = 'low' | 'high';

export type Positions = Record<ThumbName, number>;

/** The thumb under the finger, and the present positions of both thumbs. */
export type Held = Positions & { thumb: ThumbName };

export type HoldOptions = Positions & {
  scale: Scale;
  /** Whether only the lower thumb is there. */
  isSingle: boolean;
  /**
   * Called when the investor has moved a thumb to another step. `reported` is what the same touch has reported before,
   * because a form that redraws slowly may not have that yet.
   */
  onMove: (positions: Positions, reported?: Positions) => void;
  setScrollEnable?: (flag: boolean) => void;
};

/** Limits the position of a thumb: thumbs may meet, but not pass each other. */
export function keepApart(thumb: ThumbName, position: number, { low, high }: Positions): number {
  return thumb === 'low' ? Math.min(position, high) : Math.max(position, low);
}

/** Turns the moves of a finger into thumb positions, and stops the page from scrolling meanwhile. */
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
      // Only the last move before each frame counts. Otherwise moves would pile up while a form redraws slowly.
      frame ??= requestAnimationFrame(follow);
    },
    end() {
      follow();
      letGo();
    },
    letGo,
  };
}
