import { Gesture } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';

import type { buildHold, ThumbName } from './hold';
import { TOUCH_SIZE } from './styles';
import type { RailValues } from './useThumbs';

/** How far a finger may tremble without moving anything, in points. */
const TREMBLE = 4;

/** Thumbs that are no further apart than this, in points, look like one. */
const ONE_PLACE = 10;

/** Returns the thumb that a finger takes, or undefined if both lie together and the finger's direction must decide. */
function takenAt(finger: number, low: number, high: number, length: number): ThumbName | undefined {
  'worklet';
  if ((high - low) * length > ONE_PLACE) {
    return finger - low < high - finger ? 'low' : 'high';
  }
  if (high >= 1) {
    return 'low';
  }
  return low <= 0 ? 'high' : undefined;
}

export type ThumbOptions = {
  thumb: ThumbName;
  isSingle: boolean;
  isDisabled: boolean;
  rail: RailValues;
  hold: ReturnType<typeof buildHold>;
};

/** Follows a finger that came down on a thumb's touch area. */
export function buildThumbGesture({ thumb, isSingle, isDisabled, rail, hold }: ThumbOptions) {
  const { low, high, length, grip } = rail;
  const { begin, pull, end } = hold;
  return (
    Gesture.Pan()
      .withTestId(thumb)
      .enabled(!isDisabled)
      // The gesture begins at once, so that no scroll view around the slider can take it over.
      .minDistance(0)
      .onBegin(({ x }) => {
        'worklet';
        if (grip.get() || length.get() === 0) {
          return;
        }
        const own = thumb === 'low' ? low : high;
        const finger = own.get() + (x - TOUCH_SIZE / 2) / length.get();
        const taken = isSingle ? thumb : takenAt(finger, low.get(), high.get(), length.get());
        grip.set({ touched: thumb, taken });
        scheduleOnRN(begin, taken ?? thumb);
      })
      .onUpdate(({ translationX }) => {
        'worklet';
        const held = grip.get();
        if (held?.touched !== thumb) {
          return;
        }
        const way = translationX / length.get();
        const taken = held.taken ?? (way < 0 ? 'low' : 'high');
        const own = taken === 'low' ? low : high;
        let { origin } = held;
        if (origin === undefined) {
          if (Math.abs(translationX) < TREMBLE) {
            return;
          }
          origin = own.get() - (Math.sign(way) * TREMBLE) / length.get();
          grip.set({ touched: thumb, taken, origin });
        }
        const from = taken === 'high' ? low.get() : 0;
        const to = taken === 'low' && !isSingle ? high.get() : 1;
        const place = Math.min(Math.max(origin + way, from), to);
        own.set(place);
        scheduleOnRN(pull, taken, place);
      })
      .onFinalize(() => {
        'worklet';
        if (grip.get()?.touched === thumb) {
          grip.set(undefined);
          scheduleOnRN(end);
        }
      })
  );
}
