import { useLayoutEffect, useReducer, useRef } from 'react';

import { approxEq } from '#/utils/approxEq';
import { useDataRef } from '#/utils/useDataRef';

export type StepRules = {
  /** Bounds that can themselves be reached. */
  min?: number;
  max?: number;
  validateBeforeChange?: (value: number) => boolean;
};

/** Sums of binary fractions miss a bound by a hair: 0.051 − 0.001 is less than 0.05. */
const NOISE = 1e-9;

/** Where a step leads; absent where it may not go. */
function findStep(
  candidate: number,
  { min, max, validateBeforeChange = () => true }: StepRules,
): number | undefined {
  const isNear = (bound?: number) => typeof bound === 'number' && approxEq(bound, candidate, NOISE);
  const value = [min, max].find(isNear) ?? candidate;
  const isAllowed =
    !Number.isNaN(value) &&
    !(typeof min === 'number' && value < min) &&
    !(typeof max === 'number' && value > max) &&
    validateBeforeChange(value);
  return isAllowed ? value : undefined;
}

type Stepper = StepRules & {
  /** Where steps start from; both buttons are off while it's no number. */
  value: number;
  step?: number;
  onChange?: (value: number) => void;
};

/** What the minus and the plus button of a control do. */
export function useStepper({ value, step = 1, onChange, ...rules }: Stepper) {
  const latest = useDataRef({ value, onChange, rules });
  // A busy phone delivers several presses before it draws once: each starts from what the one before it reported.
  const reported = useRef<number>(undefined);
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  useLayoutEffect(() => {
    reported.current = undefined;
  });

  const buttonFor = (difference: number) => ({
    disabled: findStep(value + difference, rules) === undefined,
    onPress: () => {
      const { current } = latest;
      const next = findStep((reported.current ?? current.value) + difference, current.rules);
      if (next !== undefined) {
        reported.current = next;
        drawAgain();
        current.onChange?.(next);
      }
    },
  });
  return { minus: buttonFor(-step), plus: buttonFor(step) };
}
