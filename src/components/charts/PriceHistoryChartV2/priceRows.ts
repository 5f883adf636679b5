import { dayNumber, spreadOverDays, type DateSeriesPoint } from '#/utils/dateSeries';

/**
 * Gives each day until today a price. A day without a trade has the price of the next trade, and the days after the last
 * trade have that one's. A period of 0 days begins with the first trade.
 */
export function priceRows(trades: readonly DateSeriesPoint[], size = 0): DateSeriesPoint[] {
  const until = dayNumber(Date.now()) + 1;
  const from = size > 0 ? until - size : dayNumber(trades[0]?.date ?? '');
  const last = trades.at(-1);
  return last
    ? spreadOverDays(trades, {
        from,
        until,
        makeRow: (ofDay, date, next = last) => ofDay.at(-1) ?? { date, price: next.price },
      })
    : [];
}
