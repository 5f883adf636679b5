import type { ExchangeLoanOverview, ExchangeOrderPreview, OrderSide } from '#/api/marketExchange';
import { formatAmountText } from '#/utils/format';
import { roundToCurrency } from '#/utils/roundToCurrency';

export type OrderFigures = {
  side: OrderSide;
  /** How much money one contract stands for. */
  personal: ExchangeLoanOverview['personal'];
  count: number;
  price: number;
  /** What the platform has worked out for this very count and price. */
  preview?: ExchangeOrderPreview;
};

/** Turns a missing figure into NaN, which is shown as "-". */
const figure = (value: number | null | undefined) => Math.abs(value ?? NaN);

/** Adds up an order. As on the platform, amounts are rounded for one contract and then multiplied. */
export function listTotals({ side, personal, count, price, preview = {} }: OrderFigures) {
  const number = Math.trunc(count);
  const debt = figure(personal?.contract_debt);
  const { commission = 0, ndfl = 0 } = preview;
  const interest = roundToCurrency(figure(personal?.summary_interest_revenue)) * number;
  // The buyer pays the commission on top. The seller gets that much less.
  const total =
    roundToCurrency(debt * price) * number + interest + (side === 'buy' ? commission : -commission);
  const rows = [
    { title: 'Объем', value: roundToCurrency(debt) * number },
    ...(commission > 0 ? [{ title: 'Комиссия', value: commission }] : []),
    // The tax is due later, so it isn't part of the total.
    ...(ndfl > 0 ? [{ title: 'НДФЛ', value: ndfl }] : []),
    { title: 'НПД', value: interest },
  ];
  return {
    rows: rows.map(({ title, value }) => ({ title, value: formatAmountText(value) })),
    total: { title: 'Итого', value: formatAmountText(total) },
  };
}
