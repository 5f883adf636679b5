import {
  apiGetExchangeDomByLoanId,
  apiGetExchangeDomRecordsByLoanId,
  apiGetExchangeOverview,
  apiGetExchangePriceHistoryChart,
} from '#/api/marketExchange';
import { ChartSize } from '#/utils/dateSeries/periods';

import { call, collectionApiHandler, objectHandler, select } from '../framework';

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

type PriceChartContext = {
  /** The period in days; 0 stands for the whole history. */
  size: number;
  /** True once the investor has chosen the period. */
  isChosen?: boolean;
};

/** The period of the price history, which is the same for all loans. */
export const exchangeLoanPricesChartContextHandler = objectHandler(
  PREFIX,
  'loans_prices_chart_context',
  (): PriceChartContext => ({ size: ChartSize.Month }),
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

/** Lets the next screen that shows the market of a loan load it again. Until that has come, the old one is shown. */
export const expireMarket = (loan_id: number) => ({
  ...exchangeLoansOverviewHandler.expire(loan_id),
  followedBy: [
    exchangeDomSummaryHandler.expire(loan_id),
    exchangeDomRecordsHandler.expire(loan_id),
  ],
});
