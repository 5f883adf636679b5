type Selector<Item> = (item: Item) => number | null | undefined;

const numberOrZero = (value: unknown) =>
  typeof value === 'number' && !Number.isNaN(value) ? value : 0;

/** The sum of the selected values. A value that is no number counts as 0. */
export function arraySum<Item>(
  list: readonly Item[] | null | undefined,
  selector: Selector<Item>,
): number {
  return (list ?? []).reduce((sum, item) => sum + numberOrZero(selector(item)), 0);
}

/** The mean of the selected values, or 0 without items. A value that is no number counts as 0. */
export function arrayAvg<Item>(
  list: readonly Item[] | null | undefined,
  selector: Selector<Item>,
): number {
  return list?.length ? arraySum(list, selector) / list.length : 0;
}

/**
 * The numbers from `from` to `to`; none if the step leads away from `to`, or if both ends are equal. With a fraction as
 * step, rounding errors add up and may leave out the last number: pass a `to` slightly beyond it.
 */
export function buildRange(from: number, to: number, step = 1): number[] {
  const range: number[] = [];
  if (Math.abs(step) < 0.00001 || from === to || step > 0 !== from < to) {
    return range;
  }
  for (let value = from; step > 0 ? value <= to : value >= to; value += step) {
    range.push(value);
  }
  return range;
}
