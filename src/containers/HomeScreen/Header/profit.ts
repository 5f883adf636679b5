import type { CurrencyValues } from '../../../components/CurrencyText/getCurrencyText';
import { numWordForm, parseDate } from '../../../utils/format';

import type { Summary } from './breakdown';

type Results = Pick<Summary, 'profit' | 'loss' | 'yield_rate'>;

const earned = (results?: Results) => (results ? results.profit - results.loss : Number.NaN);

/** What the money has brought, in each currency, and at what rate. */
export const getProfit = (summary?: Summary): CurrencyValues => ({
  rub: earned(summary),
  usd: earned(summary?.usd),
  eur: earned(summary?.eur),
});

export const getYield = (summary?: Summary): CurrencyValues => ({
  rub: summary?.yield_rate,
  usd: summary?.usd?.yield_rate,
  eur: summary?.eur?.yield_rate,
});

/** Since the first investment; in months once there is one. */
export function getPeriodText(start: string | null | undefined, months: number): string {
  const first = parseDate(start, true);
  const days = first ? parseDate(Date.now()).diff(first, 'day') : 0;
  if (days <= 0 && months <= 1) {
    return '';
  }
  return `За ${months === 0 ? numWordForm(days, 'day') : numWordForm(months, 'month')}`;
}
