import { dayNumber, spreadOverDays, type DateSeriesPoint } from '#/utils/dateSeries';

/**
 * Gives each day until today a price. A day without a trade has the price of the next trade, and the days after the last
 * trade have that one's. A period of 0 days begins with the first trade.
 */
export function priceRows(trades: readonly DateSeriesPoint[], size = 0): DateSeriesPoint[] {
  if (trades.length === 0) {
    return [];
  }
  const until = dayNumber(Date.now()) + 1;
  const from = size > 0 ? until - size : dayNumber(trades[0]?.date ?? '');
  const rows = spreadOverDays(trades, {
    from,
    until,
    makeRow: (ofDay, date): DateSeriesPoint => ofDay.at(-1) ?? { date },
  });
  let price = trades.at(-1)?.price;
  for (let index = rows.length - 1; index >= 0; index -= 1) {
    const row = rows[index] as DateSeriesPoint;
    price = row.price ?? price;
    rows[index] = { ...row, price };
  }
  return rows;
}
