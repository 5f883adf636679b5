export type Scale = { min: number; max: number; step: number };

/** A screen reader can move a thumb along the whole of any scale by about this many actions, or fewer. */
const ACTIONS_ACROSS = 50;

function decimalsOf(number: number): number {
  const [digits = '', exponent = '0'] = String(number).split('e');
  return Math.max((digits.split('.')[1] ?? '').length - Number(exponent), 0);
}

/** The nearest place where a thumb can rest: some whole steps from `min`, or `max`, which may lie between two steps. */
export function snapToStep({ min, max, step }: Scale, position: number): number {
  const sum = min + Math.round((position - min) / step) * step;
  // Sums of fractions aren't exact: 0.1 and five steps of 0.01 make 0.15000000000000002.
  const onStep = Number(sum.toFixed(Math.max(decimalsOf(min), decimalsOf(step))));
  const isMaxNearer = max - position < Math.abs(onStep - position);
  return onStep > max || isMaxNearer ? max : Math.max(onStep, min);
}

/** Returns the position to which a screen reader's action moves a thumb. */
export function stepAside(scale: Scale, position: number, direction: 1 | -1): number {
  const steps = Math.round((scale.max - scale.min) / scale.step / ACTIONS_ACROSS);
  return snapToStep(scale, position + direction * Math.max(steps, 1) * scale.step);
}

/** How far along the rail a position lies, from 0 to 1. */
export function placeOf({ min, max }: Scale, position: number): number {
  return max > min ? Math.min(Math.max((position - min) / (max - min), 0), 1) : 0;
}

export const positionAt = ({ min, max }: Scale, place: number) => min + place * (max - min);
