import { assembleDuck } from '../framework';

import {
  reqAnalyticsHandler,
  reqDetailsHandler,
  reqEventsHandler,
  reqInfoHandler,
  reqLimitsOverviewHandler,
  reqLoansHandler,
} from './companies';
import { checkAmountAgain, investHandler, investLimitLeftModalHandler } from './investing';
import {
  allLoanRequestsHandler,
  loanRequestDetailsHandler,
  PREFIX,
  requestsStatsHandler,
  reservedHandler,
  waitingLoanRequestsHandler,
} from './loanRequests';
import { cancelledHandler, cancelRequestHandler } from './reserves';

export {
  STATUS_DONE as PROJECT_STATUS_DONE,
  STATUS_WAITING as PROJECT_STATUS_WAITING,
} from '#/api/market';
export * from './companies';
export { investHandler, investLimitLeftModalHandler } from './investing';
export * from './loanRequests';
export { cancelRequestHandler, getCancelledRows } from './reserves';

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    requestsStatsHandler,
    reservedHandler,
    waitingLoanRequestsHandler,
    allLoanRequestsHandler,
    loanRequestDetailsHandler,
    reqInfoHandler,
    reqDetailsHandler,
    reqAnalyticsHandler,
    reqLoansHandler,
    reqEventsHandler,
    reqLimitsOverviewHandler,
    cancelRequestHandler,
    cancelledHandler,
    investHandler,
    investLimitLeftModalHandler,
  ],
  checkAmountAgain,
);
