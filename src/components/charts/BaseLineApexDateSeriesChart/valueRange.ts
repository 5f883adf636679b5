import type { ChartCorridor } from '../ChartCorridorBars/ChartCorridorBars';

type RangeOptions = {
  /** A value that is always in sight. */
  baseYValue?: number;
  minYValue?: number;
  corridor?: ChartCorridor;
  /** The space above and below, as a share of the range. */
  axisDeltaScale?: number;
};

const isNumber = (value: unknown): value is number =>
  typeof value === 'number' && Number.isFinite(value);

/** Below this difference, a line counts as flat. */
const FLAT = 0.0001;

/** Returns the ends of the value axis for lines with these values. */
export function valueRange(
  values: readonly unknown[],
  { baseYValue, minYValue, corridor = {}, axisDeltaScale }: RangeOptions = {},
): { min: number; max: number } {
  const { normalMin, normalMax } = corridor;
  const shown = [...values, baseYValue, normalMin, normalMax].filter(isNumber);
  let high = shown.reduce((most, value) => Math.max(most, value), -Infinity);
  let low = shown.reduce((least, value) => Math.min(least, value), Infinity);
  if (shown.length === 0) {
    [low, high] = [0, 1];
  }
  if (isNumber(normalMin) && isNumber(normalMax)) {
    const room = (normalMax - normalMin) * 0.75;
    high = Math.max(high, normalMax + room);
    low = Math.min(low, normalMin - room);
  }
  if (high - low < FLAT) {
    high += Math.abs(high) * 0.05 || 0.01;
    low -= Math.abs(low) * 0.05 || 0.01;
  }
  const space = (high - low) * (axisDeltaScale || 0.15);
  return { min: minYValue ?? low - space, max: high + space };
}
