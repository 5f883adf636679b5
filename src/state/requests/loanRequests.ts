import {
  apiAllRequests,
  apiInvestRequests,
  apiLoanRequestDetails,
  apiRequestStats,
  apiWaitingRequests,
  type LoanRequest,
} from '#/api/market';

import { collectionApiHandler, simpleApiHandler, type StoreState } from '../framework';

export const PREFIX = 'requests';

/** How many companies have asked for a loan and are being examined, and for how much. */
export const requestsStatsHandler = simpleApiHandler(PREFIX, 'stats', apiRequestStats, {
  outlivesOperations: true,
});

const NONE: readonly LoanRequest[] = [];

const LIST = {
  // An answer without a list gets the empty one.
  selectResult: ({ requests }: { requests?: readonly LoanRequest[] }) =>
    requests as readonly LoanRequest[],
  getInitialData: () => NONE,
};

/** The loan requests in which the investor has reserved money. */
export const reservedHandler = simpleApiHandler(PREFIX, 'reserved', apiInvestRequests, LIST);

/** The loan requests that are collecting money. */
export const waitingLoanRequestsHandler = simpleApiHandler(
  PREFIX,
  'waiting',
  apiWaitingRequests,
  LIST,
);

/** All loan requests, also those whose loan has been issued. */
export const allLoanRequestsHandler = simpleApiHandler(PREFIX, 'all', apiAllRequests, LIST);

/** The investor's money in a loan request and the risk of its borrower, by the request's id. */
export const loanRequestDetailsHandler = collectionApiHandler(
  PREFIX,
  'details',
  apiLoanRequestDetails,
  { stateKey: 'details_loan_id' },
);

/** How the app calls a loan request: by the name of its loan, or by its number while that isn't known. */
export function nameRequest(id: number, state: StoreState): string {
  const lists = [waitingLoanRequestsHandler, allLoanRequestsHandler, reservedHandler];
  const rows = lists.flatMap((list) => list.selector(list.showLast(state)) ?? NONE);
  const { loan_name, company } = rows.find((row) => row.id === id) ?? {};
  return loan_name?.toUpperCase() || company || `#${id}`;
}
