import type { AutoInvestRatingLimit, Range } from '#/api/autoinvest';
import type { PickerItem } from '#/components/choices/ModalPicker/ModalPicker';
import { NumberRangeConfig } from '#/components/slider/RangeSlider';
import { os } from '#/platform/os';
import { formatAmountShortText, formatPercent, formatPercentExt } from '#/utils/format/numbers';
import { numWordForm } from '#/utils/format/words';
import { buildRange } from '#/utils/lists';

import { percentLabelMapper } from '../Ranges/texts';

/*
 * The limits for the loans of one rating: how they are written in their row, and what can be chosen in their window.
 */

const LOWEST_RATE = 0.1;
const HIGHEST_RATE = 0.6;
const RATE_STEP = 0.01;

/** Ends slightly beyond its last step, so that this step counts as the end, too. */
export const RATES = new NumberRangeConfig(LOWEST_RATE, HIGHEST_RATE + 0.0001, RATE_STEP, {
  useZeroAsEdges: true,
});

/** Removes rounding errors: 0.4 + 0.01 isn't exactly 0.41. They are removed last, because the comparisons need them. */
const tidy = (rate: number) => Math.min(Number(rate.toFixed(4)), HIGHEST_RATE);

/** Sets the lowest rate. The highest one gives way, and is left open if it would have to lie at the end of the scale. */
export function setLowestRate([, highest]: Range, rate: number): Range {
  if (Math.abs(rate - HIGHEST_RATE) <= RATE_STEP) {
    return [tidy(rate), 0];
  }
  return [tidy(rate), highest !== 0 && rate >= highest ? tidy(rate + RATE_STEP) : highest];
}

/** Sets the highest rate. The lowest one gives way in the same manner. */
export function setHighestRate([lowest]: Range, rate: number): Range {
  if (Math.abs(rate - LOWEST_RATE) <= RATE_STEP) {
    return [0, tidy(rate)];
  }
  const isCrossed = rate > 0.001 && rate <= lowest;
  return [isCrossed ? tidy(Math.max(rate - RATE_STEP, LOWEST_RATE)) : lowest, tidy(rate)];
}

/** The share that autoinvest keeps to while none is set for a rating. */
export const USUAL_PART = 0.05;

const UNLIMITED = '∞';

export function formatInterestRateLevel(rates: Range | undefined): string {
  if (!rates) {
    return '';
  }
  const [from, to] = rates;
  if (from && to) {
    return `${percentLabelMapper(from)} - ${percentLabelMapper(to)}`;
  }
  return from ? `от ${percentLabelMapper(from)}` : to ? `до ${percentLabelMapper(to)}` : UNLIMITED;
}

const writeMonths = (months: number) => `${months}М`;

/** Writes a limit as the cells of its row, without the rating. */
export const cellsOf = (
  { max_part, max_amount, interest_rate_level, max_duration }: AutoInvestRatingLimit,
  writeDuration = writeMonths,
) => [
  formatPercentExt(max_part, { fractionDigits: 2, defaultValue: '5,00%' }),
  formatAmountShortText(max_amount, undefined, UNLIMITED),
  formatInterestRateLevel(interest_rate_level),
  max_duration ? writeDuration(max_duration) : UNLIMITED,
];

/** Adds the saved value to those that can be chosen, if it isn't one of them. */
const withSaved = (values: readonly number[], saved: number | null | undefined) =>
  saved && !values.includes(saved) ? [...values, saved].sort((one, other) => one - other) : values;

/** Makes what can be chosen for a limit. These are hundreds of items, so they are made when the window opens. */
export function buildValuesList({
  max_part,
  max_amount,
  max_duration,
  interest_rate_level: [lowest, highest] = [0, 0],
}: AutoInvestRatingLimit) {
  const isAndroid = os() === 'android';
  const open = isAndroid ? 'не ограничено' : UNLIMITED;
  const itemsOf = (
    values: readonly number[],
    saved: number | null | undefined,
    textOf: (value: number) => string,
  ): PickerItem[] => withSaved(values, saved).map((value) => ({ value, label: textOf(value) }));
  const ratesUpTo = (percent: number) => buildRange(10, percent).map((one) => one / 100);
  const textOfRate = (rate: number) => formatPercent(rate);
  return {
    parts: itemsOf(
      buildRange(0, 500).map((part) => part / 10_000),
      max_part,
      (part) => formatPercentExt(part, { fractionDigits: 2 }),
    ),
    amounts: [
      ...itemsOf(buildRange(0, 299_000, 1000), max_amount, (amount) =>
        formatAmountShortText(amount),
      ),
      { value: null, label: open },
    ],
    durations: [
      ...itemsOf(buildRange(1, 36), max_duration, (months) =>
        isAndroid ? numWordForm(months, 'month') : writeMonths(months),
      ),
      { value: 0, label: open },
    ],
    lowestRates: [{ value: 0, label: open }, ...itemsOf(ratesUpTo(59), lowest, textOfRate)],
    highestRates: [...itemsOf(ratesUpTo(60), highest, textOfRate), { value: 0, label: open }],
  };
}
