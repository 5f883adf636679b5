export const CURRENCY_RUB = '₽';

/** A number as the platform sends it. Amounts are in roubles and rates are fractions; some come as texts. */
export type Numeric = number | string | null | undefined;

/** True if there is nothing to write. That includes a text that is no number: nobody should read "NaN ₽". */
const isEmptyNumber = (value: Numeric): value is null | undefined =>
  value === null || value === undefined || Number.isNaN(Number(value));

/** The shortest text of a positive number. Below a millionth, `String` would write an exponent, as in "5e-17". */
const plainText = (size: number) => (size > 0 && size < 1e-6 ? size.toFixed(20) : String(size));

const withComma = (text: string) => text.replace('.', ',');

/**
 * Writes a number with spaces between groups of three digits. It is rounded to `fractionDigits`. With `truncate` it is
 * cut off there instead, and missing decimals aren't filled up with zeros.
 */
export function splitNumberWithDigestGroups(
  value: Numeric,
  fractionDigits = 1,
  empty = '-',
  truncate = false,
): string {
  if (isEmptyNumber(value)) {
    return empty;
  }
  const number = Number(value);
  const size = Math.abs(number);
  const text = truncate ? plainText(size) : size.toFixed(fractionDigits);
  const [whole = '', allDecimals = ''] = text.split('.');
  const decimals = allDecimals.slice(0, fractionDigits);
  const groups = whole.replace(/\B(?=(\d{3})+$)/g, ' ');
  return `${number < 0 ? '-' : ''}${groups}${decimals && `,${decimals}`}`;
}

const withCurrency = (amount: string, currency: string) =>
  currency ? `${amount} ${currency}` : amount;

export function formatAmountText(
  value: Numeric,
  currency = CURRENCY_RUB,
  empty = '-',
  truncate = false,
): string {
  return isEmptyNumber(value)
    ? empty
    : withCurrency(splitNumberWithDigestGroups(value, 2, empty, truncate), currency);
}

/** Writes an amount rounded to whole roubles. */
export function formatAmountShortText(
  value: Numeric,
  currency = CURRENCY_RUB,
  empty = '-',
): string {
  return isEmptyNumber(value)
    ? empty
    : withCurrency(splitNumberWithDigestGroups(value, 0), currency);
}

/**
 * The units of shortened amounts, the largest first. An amount gets a unit from `from` on, which isn't the unit itself:
 * 900,000 is already written in millions.
 */
const SHORT_UNITS = [
  { from: 10_000_000_000, unit: 1_000_000_000, suffix: 'млрд' },
  { from: 900_000, unit: 1_000_000, suffix: 'млн' },
  { from: 100_000, unit: 1000, suffix: 'тыс' },
];

export function formatAmountWithPostfixText(
  value: Numeric,
  fractionDigits = 1,
  empty = '-',
): string {
  const number = Number(value);
  const short = SHORT_UNITS.find(({ from }) => number >= from);
  if (!short) {
    return formatAmountShortText(value, CURRENCY_RUB, empty);
  }
  const amount = splitNumberWithDigestGroups(number / short.unit, fractionDigits);
  return `${amount} ${short.suffix} ${CURRENCY_RUB}`;
}

/** Writes a rate in percent with at most two decimals, without the percent sign. */
export function formatPercentNumber(value: Numeric, empty = '-'): string {
  return isEmptyNumber(value) ? empty : withComma(String(Math.round(Number(value) * 10_000) / 100));
}

export function formatPercent(value: Numeric, empty = '-', space = true): string {
  return isEmptyNumber(value) ? empty : `${formatPercentNumber(value)}${space ? ' ' : ''}%`;
}

export function formatPercentExt(
  value: Numeric,
  { defaultValue = '-', addSpace = true, fractionDigits = 0, multiply = 100 } = {},
): string {
  if (isEmptyNumber(value)) {
    return defaultValue;
  }
  const percent = (Number(value) * multiply).toFixed(fractionDigits);
  return `${withComma(percent)}${addSpace ? ' ' : ''}%`;
}

export function formatPercentLong(value: Numeric, empty = '-'): string {
  return formatPercentExt(value, { defaultValue: empty, fractionDigits: 1 });
}

/** Writes a fraction as a length for styles, such as the width of a progress bar. */
export function formatPercentCss(value: Numeric, empty = '-'): string {
  return isEmptyNumber(value) ? empty : `${Math.round(Number(value) * 100)}%`;
}

/** Writes a number with at most two decimals and without spaces, so that a text field can read it again. */
export function formatFloatNumber(value: Numeric, empty = '-'): string {
  return isEmptyNumber(value) ? empty : withComma(String(Math.round(Number(value) * 100) / 100));
}
