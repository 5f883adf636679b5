import type { AccountSummary } from '#/api/profileAccount';
import type { CurrencyValues } from '#/components/text/CurrencyText/getCurrencyText';
import { numWordForm, parseDate } from '#/utils/format';

type Results = Pick<AccountSummary, 'profit' | 'loss'>;

const subtractLoss = (results?: Results) => (results ? results.profit - results.loss : Number.NaN);

/** The investor's profit in each currency, as a sum and as a rate. */
export type Profit = { values: CurrencyValues; rates: CurrencyValues };

export const getProfit = (summary?: AccountSummary): Profit => ({
  values: {
    rub: subtractLoss(summary),
    usd: subtractLoss(summary?.usd),
    eur: subtractLoss(summary?.eur),
  },
  rates: {
    rub: summary?.yield_rate,
    usd: summary?.usd?.yield_rate,
    eur: summary?.eur?.yield_rate,
  },
});

/**
 * Says how long ago the first investment was: in days, or in months once a month has passed. Empty on the first day.
 */
export function getPeriodText(start: string | null | undefined, months: number): string {
  const first = parseDate(start, true);
  const days = first ? parseDate(Date.now()).diff(first, 'day') : 0;
  if (days <= 0 && months <= 1) {
    return '';
  }
  return `За ${months === 0 ? numWordForm(days, 'day') : numWordForm(months, 'month')}`;
}
