import {
  formatPercentExt,
  parseDate,
  splitNumberWithDigestGroups,
  wordForm,
  type Numeric,
} from '#/utils/format';

/** The month's name as a heading has it, such as "январь". Without a date, that is the current month. */
export function getNominativeMonthName(date: unknown): string {
  const month = parseDate(date ?? undefined);
  return month.isValid() ? month.format('MMMM') : '';
}

/** Writes a rate as the raise that it is, such as "+4%". */
export const formatRaise = (rate: Numeric) =>
  `+${formatPercentExt(rate, { fractionDigits: 0, addSpace: false })}`;

/** Writes months with exactly one decimal, but 0 without. */
export const formatTerm = (months: Numeric) =>
  Number(months) ? splitNumberWithDigestGroups(months, 1) : '0';

/**
 * The word "месяц" in the form that goes with a term. After a fraction that is always "месяца". `_parental` stands for
 * the form after "в течение".
 */
export const monthWord = (months = 0, key: 'month' | 'month_parental' = 'month') =>
  Number.isInteger(months) ? wordForm(months, key) : 'месяца';
