import { useEffect, useState, type RefObject } from 'react';

import { useDataRef } from '#/utils/useDataRef';
import { useOptionalInterval } from '#/utils/useInterval';

export type SlideTimeOptions = {
  activeSlide: number;
  /** How long the slide is shown, in milliseconds. */
  duration: number;
  paused?: boolean;
  /** The slide that a finger is touching. Its time stands still. */
  heldSlide: RefObject<number | undefined>;
  onSlideComplete?: (activeSlide: number) => void;
};

/** Returns how much of its time the active slide has been shown, from 0 to 1. Updated every `tick` milliseconds. */
export function useSlideTime(tick: number, options: SlideTimeOptions): number {
  const { activeSlide, duration, paused, heldSlide } = options;
  const latest = useDataRef(options);
  const [timedSlide, setTimedSlide] = useState(activeSlide);
  const [elapsed, setElapsed] = useState(0);
  const [wasPaused, setWasPaused] = useState(paused);
  const isComplete = elapsed >= duration;
  if (wasPaused !== paused) {
    setWasPaused(paused);
  }
  // A show that was paused after its last slide is one that the investor comes back to. That slide would stay for ever.
  const isSeenAgain = isComplete && wasPaused && !paused;
  if (timedSlide !== activeSlide || isSeenAgain) {
    // This happens while drawing, not in an effect, so that the new slide never appears with the old slide's time.
    setTimedSlide(activeSlide);
    setElapsed(0);
  }

  useOptionalInterval(
    () => {
      const now = latest.current;
      if (heldSlide.current !== now.activeSlide) {
        // `Infinity` keeps a slide complete even if its duration is extended later.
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
