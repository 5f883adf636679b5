import type { Dayjs } from 'dayjs';

import {
  CURRENCY_RUB,
  formatAmountShortText,
  formatAmountText,
  formatPercentLong,
  splitNumberWithDigestGroups,
  type Numeric,
} from '#/utils/format/numbers';
import { buildWordForm } from '#/utils/format/words';

/*
 * What the formatters of charts can call. The app writes a formatter as a text, and it runs in the chart page, where all
 * of this is global. Some functions take other arguments than those that the app has under the same name.
 */

export { formatDate, formatDateTime, quarterText } from '#/utils/format/dates';
export {
  CURRENCY_RUB,
  formatPercent,
  formatPercentLong,
  formatPercentNumber,
  splitNumberWithDigestGroups,
} from '#/utils/format/numbers';
export { parseDate } from '#/utils/format/parseDate';

type WordForms = Parameters<typeof buildWordForm>[1];

export const wordForm = buildWordForm;

export function numWordForm(value: Numeric, forms: WordForms, empty = ''): string {
  const n = Number.parseInt(String(value), 10);
  return Number.isNaN(n) ? empty : `${n} ${buildWordForm(n, forms)}`;
}

export const isEmptyFloat = (value: unknown): value is null | undefined =>
  value === null || value === undefined || Number.isNaN(value);

export function formatAmountWithFractions(
  value: Numeric,
  fractionDigits: number,
  currency = CURRENCY_RUB,
  empty = '',
): string {
  return isEmptyFloat(value)
    ? empty
    : [splitNumberWithDigestGroups(value, fractionDigits), currency].filter(Boolean).join(' ');
}

export const formatAmount = (value: Numeric, currency = CURRENCY_RUB, empty = '-') =>
  formatAmountText(value, currency, empty);

export const formatAmountShort = formatAmountShortText;

/** Writes an amount as briefly as the axis of a chart needs it: 2,500,000 is "2,5M ₽". */
export function formatAmountWithPostfix(
  value: Numeric,
  fractionDigits = 1,
  currency = CURRENCY_RUB,
  empty = '',
): string {
  const amount = Number(value);
  if (isEmptyFloat(value) || amount < 100_000) {
    return formatAmountShort(value, currency, empty);
  }
  const [unit, suffix] = amount < 900_000 ? [1000, 'т'] : [1_000_000, 'M'];
  const short = splitNumberWithDigestGroups(amount / unit, fractionDigits) + suffix;
  return currency ? `${short} ${currency}` : short;
}

/** Writes a price that is given as its difference from the nominal value. */
export const formatDeltaPrice = (value: Numeric) =>
  formatPercentLong(isEmptyFloat(value) ? value : Number(value) + 1);

/** What one bar of a chart stands for. The values only tell the kinds apart: they are no patterns for dates. */
export const RangeType = { DAY: 'D.M.y', WEEK: 'W', MONTH: 'MMM Y', QUARTER: 'Q' } as const;

/** Chooses what the bars of a chart stand for by its period in days, or by its points if it shows the whole history. */
export function getChartDateRangeType(size = 0, seriesLength = 0) {
  if (size === 0) {
    return seriesLength >= 549 ? RangeType.QUARTER : RangeType.MONTH;
  }
  if (size < 35) {
    return RangeType.DAY;
  }
  return size < 200 ? RangeType.WEEK : RangeType.MONTH;
}

/** Counts the weeks of a month from 1. They begin on Mondays, so the first one may be short. */
export function weekOfMonth(date: Dayjs): number {
  const daysBefore = (date.startOf('month').day() + 6) % 7;
  return Math.ceil((daysBefore + date.date()) / 7);
}

const choose = (pick: (...values: number[]) => number) => (one: unknown, other: unknown) => {
  const numbers = [one, other].filter(
    (value): value is number => typeof value === 'number' && !Number.isNaN(value),
  );
  return numbers.length > 0 ? pick(...numbers) : undefined;
};

export const safeMax = choose(Math.max);
export const safeMin = choose(Math.min);
