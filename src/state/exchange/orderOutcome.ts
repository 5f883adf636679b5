import type { ExchangeLoan, ExchangeOrderResult, OrderSide } from '#/api/marketExchange';
import { formatAmountText, formatPercentExt, numWordForm } from '#/utils/format';

/** How the app calls a loan: by its code, or by its number if it has none. */
export const nameLoan = ({ loan_isin, loan_id }: Pick<ExchangeLoan, 'loan_isin' | 'loan_id'>) =>
  loan_isin || `#${loan_id}`;

/** Follows the error of a lost order. One that waits for a buyer or seller shows in neither the balance nor the portfolio. */
export const ORDER_POSSIBLY_DONE =
  'Возможно, операция уже выполнена. Проверьте портфель и «Мои заявки», прежде чем повторить ее.';

const WORDS = {
  buy: { done: 'приобретены', wish: 'покупку' },
  sell: { done: 'проданы', wish: 'продажу' },
};

type Order = { side: OrderSide; loan: ExchangeLoan; price: number };

/** Says how much of an order was done at once, and how much is left in the order book. */
export function describeOutcome(
  { side, loan, price }: Order,
  { amount, available_count, left_count }: ExchangeOrderResult,
): string {
  const { done, wish } = WORDS[side];
  const name = nameLoan(loan);
  const sum = formatAmountText(amount);
  const limit = formatPercentExt(price, { fractionDigits: 2, addSpace: false });
  const left = numWordForm(left_count, 'contracts_parental');
  if (left_count === 0) {
    return `Все выставленные контракты займа ${name} успешно ${done} на сумму ${sum}.`;
  }
  if (available_count === 0) {
    return `Для ${left} займа ${name} создана лимитная заявка на ${wish} по цене ${limit}.`;
  }
  const traded = numWordForm(available_count, 'contracts');
  return `${traded} займа ${name} успешно ${done} на сумму ${sum}, для ${left} была создана лимитная заявка на ${wish} по цене ${limit}.`;
}
