import type { AutoInvestStrategyBand } from '#/api/autoinvest';
import {
  CURRENCY_RUB,
  formatAmountWithPostfixText,
  formatPercentExt,
  type Numeric,
} from '#/utils/format/numbers';

const NBSP = '\u00A0';
const MILLION = 1_000_000;

/** A share of the portfolio. A strategy that leaves out a group of ratings gives it none. */
export const formatStrategyValue = (share: number | null | undefined) =>
  share && share > 0 ? formatPercentExt(share, { addSpace: false, fractionDigits: 2 }) : '-';

/** Writes an amount in millions of roubles, such as "0,17М ₽" or "1,5 млн ₽". */
export const formatMillionsAmount = (amount: Numeric) =>
  amount && Number(amount) < MILLION
    ? ` ${String(Number(amount) / MILLION).replace('.', ',')}М ${CURRENCY_RUB} `
    : formatAmountWithPostfixText(amount, 1, '');

export const formatRangeAmountText = (amount: Numeric) =>
  formatMillionsAmount(amount).replace(CURRENCY_RUB, '').trim();

/** Writes out the millions in a text for screen readers, which would read "0,17М" letter by letter. */
export const nameMillions = (text: string) => text.replaceAll(/(\d)М/g, '$1 млн');

/** The balance at which a band begins. */
export const startOf = (bands: readonly AutoInvestStrategyBand[], index: number) =>
  bands[index - 1]?.balance_limit ?? 0;

/** The balances of a band. On a narrow screen, the text may break at its dash, but never within an amount. */
export function renderBalanceRange(
  { balance_limit: end }: AutoInvestStrategyBand,
  bands: readonly AutoInvestStrategyBand[],
  index: number,
): string {
  const write = (amount: Numeric) => formatRangeAmountText(amount).replaceAll(' ', NBSP);
  if (index === 0) {
    return `<${NBSP}${write(end)}`;
  }
  const start = write(startOf(bands, index));
  return end ? `${start}${NBSP}– ${write(end)}` : `>${NBSP}${start}`;
}

export const isInBand = (balance: number, start: number, end: number | null | undefined) =>
  start <= balance && (!end || end <= 0 || balance < end);
