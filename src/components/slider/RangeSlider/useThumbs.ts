import { useEffect, useLayoutEffect, useState } from 'react';
import { useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';

import { useDataRef } from '#/utils/useDataRef';

import { buildHold, type Held, type HoldOptions, type ThumbName } from './hold';
import { placeOf } from './scale';

/** A finger on the slider. It moves a thumb only after it has moved a little itself, since it may just be resting. */
export type Grip = {
  /** The thumb in whose touch area the finger came down. */
  touched: ThumbName;
  /** The thumb that the finger moves. Undefined while both lie together and the finger hasn't moved yet. */
  taken?: ThumbName;
  /** The place on the rail from which the thumb's way is counted. Undefined until the finger has moved. */
  origin?: number;
};

/** Values shared with the phone's drawing thread, so that a thumb follows the finger even while the app is busy. */
export type RailValues = Record<ThumbName, SharedValue<number>> & {
  /** Length of the rail, in points. */
  length: SharedValue<number>;
  grip: SharedValue<Grip | undefined>;
};

/** Animation of a thumb that is released between two steps and slides to the nearest one. */
const SETTLING = { duration: 120 };

/** Places the thumbs by the field's value, except while a finger holds one of them. */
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

  // When a slider is unmounted, its gesture sends no end event, so that a held thumb must be let go here.
  useEffect(
    () => () => {
      rail.grip.set(undefined);
      hold.letGo();
    },
    [rail, hold],
  );
  return { held, hold, rail };
}
