import { useEffect, useLayoutEffect, useState } from 'react';
import { useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';

import { useDataRef } from '#/utils/useDataRef';

import { buildHold, type Held, type HoldOptions, type ThumbName } from './hold';
import { placeOf } from './scale';

/** A finger on the slider. Until it has moved a little, nothing does: it may only rest there. */
export type Grip = {
  /** Whose touch area it came down on. */
  touched: ThumbName;
  /** Which thumb it moves; open while both stand at the same place. */
  taken?: ThumbName;
  /** Where that thumb would be if the finger were at its first place. */
  origin?: number;
};

/** Read and written by the phone's drawing thread, so that a thumb follows the finger however busy the app is. */
export type RailValues = Record<ThumbName, SharedValue<number>> & {
  /** In points. */
  length: SharedValue<number>;
  grip: SharedValue<Grip | undefined>;
};

/** How a thumb that was let go between two steps comes to its place. */
const SETTLING = { duration: 120 };

/** The thumbs lie where the field's value puts them, except while a finger holds one. */
export function useThumbs(options: HoldOptions) {
  const { scale, low, high } = options;
  const [held, draw] = useState<Held>();
  const latest = useDataRef(options);
  const [hold] = useState(() => buildHold(latest, draw));

  const lowPlace = useSharedValue(placeOf(scale, low));
  const highPlace = useSharedValue(placeOf(scale, high));
  const length = useSharedValue(0);
  const grip = useSharedValue<Grip | undefined>(undefined);
  const [rail] = useState<RailValues>({ low: lowPlace, high: highPlace, length, grip });

  const isHeld = held !== undefined;
  useLayoutEffect(() => {
    if (!isHeld) {
      rail.low.set(withTiming(placeOf(scale, low), SETTLING));
      rail.high.set(withTiming(placeOf(scale, high), SETTLING));
    }
  }, [isHeld, rail, scale, low, high]);

  // The gesture of a slider that goes away ends without a word.
  useEffect(
    () => () => {
      rail.grip.set(undefined);
      hold.letGo();
    },
    [rail, hold],
  );
  return { held, hold, rail };
}
