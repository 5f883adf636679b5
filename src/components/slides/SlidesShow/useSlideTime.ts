import { useEffect, useState, type RefObject } from 'react';

import { useDataRef } from '#/utils/useDataRef';
import { useOptionalInterval } from '#/utils/useInterval';

export type SlideTimeOptions = {
  activeSlide: number;
  /** How long the slide is shown, in milliseconds. */
  duration: number;
  paused?: boolean;
  /** The slide that a finger is on: its time stands still. */
  heldSlide: RefObject<number | undefined>;
  onSlideComplete?: (activeSlide: number) => void;
};

/** The share of its time that the active slide has been shown, counted in steps of `tick` milliseconds. */
export function useSlideTime(tick: number, options: SlideTimeOptions): number {
  const { activeSlide, duration, paused, heldSlide } = options;
  const latest = useDataRef(options);
  const [timedSlide, setTimedSlide] = useState(activeSlide);
  const [elapsed, setElapsed] = useState(0);
  if (timedSlide !== activeSlide) {
    // Before anything is drawn or judged: the new slide must not inherit the time of the old one.
    setTimedSlide(activeSlide);
    setElapsed(0);
  }

  const isComplete = elapsed >= duration;
  useOptionalInterval(
    () => {
      const now = latest.current;
      if (heldSlide.current !== now.activeSlide) {
        // A complete slide stays so, also if it is given more time later.
        setElapsed((time) => (time + tick < now.duration ? time + tick : Infinity));
      }
    },
    !paused && !isComplete,
    tick,
    [activeSlide],
  );
  useEffect(() => {
    if (isComplete) {
      latest.current.onSlideComplete?.(latest.current.activeSlide);
    }
  }, [isComplete, latest]);

  return Math.min(elapsed / duration, 1);
}
