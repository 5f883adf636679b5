import {
  apiGetExchangeDomByLoanId,
  apiGetExchangeDomRecordsByLoanId,
  apiGetExchangeOverview,
  apiGetExchangePriceHistoryChart,
} from '#/api/marketExchange';
import { ChartSize } from '#/utils/dateSeries/periods';

import {
  call,
  collectionApiHandler,
  collectionItem,
  objectHandler,
  put,
  select,
  type Step,
} from '../framework';

import { PREFIX } from './lists';

/*
 * The market of single loans, by the loan's id.
 */

export const exchangeLoansOverviewHandler = collectionApiHandler(
  PREFIX,
  'loans_overview',
  apiGetExchangeOverview,
);

export const exchangeDomSummaryHandler = collectionApiHandler(
  PREFIX,
  'dom_summary',
  apiGetExchangeDomByLoanId,
);

/** The orders of all investors, with one record for each price. */
export const exchangeDomRecordsHandler = collectionApiHandler(
  PREFIX,
  'dom_records',
  apiGetExchangeDomRecordsByLoanId,
);

/** The period of the price history in days, which the investor chooses for all loans at once. */
export const exchangeLoanPricesChartContextHandler = objectHandler(
  PREFIX,
  'loans_prices_chart_context',
  () => ({ size: ChartSize.Month as number }),
);

/** Loads the prices of the chosen period, and notes it: another one may be chosen before the prices are drawn. */
function* loadPrices(loan_id: number) {
  const { size } = yield* select(exchangeLoanPricesChartContextHandler.selector);
  const answer = yield* call(apiGetExchangePriceHistoryChart, loan_id, size);
  return answer && { ...answer, data: answer.data && { size, points: answer.data } };
}

export const exchangeLoanPricesChartHandler = collectionApiHandler(
  PREFIX,
  'loans_prices_chart',
  loadPrices,
);

/** Everything that a trade or a cancelled order changes in the market of a loan. */
export const marketOf = (loan_id: number) => [
  collectionItem(exchangeLoansOverviewHandler, loan_id),
  collectionItem(exchangeDomSummaryHandler, loan_id),
  collectionItem(exchangeDomRecordsHandler, loan_id),
];

/** Loads the market of a loan again, without waiting for the answers. */
export function* refreshDom(loan_id: number): Step {
  for (const { fetchUpdate } of marketOf(loan_id)) {
    yield* put(fetchUpdate());
  }
}
