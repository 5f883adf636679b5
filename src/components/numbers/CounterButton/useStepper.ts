import { useLayoutEffect, useReducer, useRef } from 'react';

import { approxEq } from '#/utils/approxEq';
import { useDataRef } from '#/utils/useDataRef';

import { useSpokenValue } from './useSpokenValue';

export type StepRules = {
  /** Steps can reach `min` and `max` themselves, but nothing beyond. */
  min?: number;
  max?: number;
  validateBeforeChange?: (value: number) => boolean;
};

/** A step that ends this close to a bound has reached it. Sums of fractions aren't exact: 0.051 − 0.001 < 0.05. */
const NOISE = 1e-9;

/** Returns the value that a step leads to, or undefined if the rules don't allow it. */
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
  /** The value that steps start from. Both buttons are disabled while it is NaN. */
  value: number;
  step?: number;
  onChange?: (value: number) => void;
  /** Says what the value is, so that screen readers can tell these buttons from those of another value. */
  name?: string;
  /** The value as the control shows it, which screen readers say after each press. */
  shown: string;
};

/** Says what the minus and the plus button of a control do, what they are called, and whether they are disabled. */
export function useStepper({ value, step = 1, onChange, name, shown, ...rules }: Stepper) {
  const latest = useDataRef({ value, onChange, rules });
  // On a busy phone, several presses may come before the next redraw. Each must start from the last reported value.
  const reported = useRef<number>(undefined);
  const notePress = useSpokenValue(shown);
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  useLayoutEffect(() => {
    reported.current = undefined;
  });

  const buttonFor = (action: string, difference: number) => ({
    accessibilityLabel: name ? `${action}: ${name}` : action,
    disabled: findStep(value + difference, rules) === undefined,
    onPress: () => {
      const { current } = latest;
      const next = findStep((reported.current ?? current.value) + difference, current.rules);
      if (next !== undefined) {
        reported.current = next;
        notePress();
        drawAgain();
        current.onChange?.(next);
      }
    },
  });
  return { minus: buttonFor('Уменьшить', -step), plus: buttonFor('Увеличить', step) };
}
