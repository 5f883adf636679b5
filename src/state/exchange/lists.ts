import {
  apiExchangeSummary,
  apiGetExchangeRequestsCreatedByMe,
  apiGetExchangeRequestsV2,
  type ExchangeMyRequest,
} from '#/api/marketExchange';

import { listApiHandler, simpleApiHandler } from '../framework';

export const PREFIX = 'exchange';

/** The loans of which contracts are for sale. */
export const requestsHandlerV2 = listApiHandler(PREFIX, 'requests_v2', apiGetExchangeRequestsV2, {
  // The offers change places while others trade. The next page would otherwise repeat some of them.
  keyOf: ({ loan_id }) => loan_id,
});

export const exchangeSummaryHandler = simpleApiHandler(
  PREFIX,
  'exchange_summary',
  apiExchangeSummary,
);

const NONE: readonly ExchangeMyRequest[] = [];

/** The investor's own orders. */
export const myRequestsHandler = simpleApiHandler(
  PREFIX,
  'requests_my',
  apiGetExchangeRequestsCreatedByMe,
  {
    // An answer without a list gets the empty one.
    selectResult: ({ requests }) => requests as readonly ExchangeMyRequest[],
    getInitialData: () => NONE,
  },
);
