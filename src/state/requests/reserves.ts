import { apiCancelInvestRequest, type LoanRequest } from '#/api/market';

import { accountHandler } from '../account';
import {
  change,
  collectionItem,
  objectHandler,
  put,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';
import { portfolioContractsHandler } from '../portfolio';

import { reqInfoHandler } from './companies';
import {
  allLoanRequestsHandler,
  loanRequestDetailsHandler,
  PREFIX,
  reservedHandler,
  waitingLoanRequestsHandler,
} from './loanRequests';

type Reserve = {
  /** The id of the loan request. */
  id: number;
};

/** What a new or cancelled reserve changes. The list of all loan requests is long, and rarely opened. */
export const changedByReserve = ({ id }: Reserve, state: StoreState) => [
  collectionItem(loanRequestDetailsHandler, id),
  accountHandler,
  reservedHandler,
  portfolioContractsHandler,
  waitingLoanRequestsHandler,
  ...(allLoanRequestsHandler.isLoaded(state) ? [allLoanRequestsHandler] : []),
];

const NO_ROWS: readonly LoanRequest[] = [];

/** The loan requests, as the lists have them, whose reserve has been cancelled since the lists were loaded. */
export const cancelledHandler = objectHandler(PREFIX, 'cancelled', () => ({ rows: NO_ROWS }));

export const getCancelledRows = (state: StoreState) => cancelledHandler.selector(state).rows;

const noteCancelled = ({ id }: Reserve) =>
  change((state) => {
    const listed = [
      ...waitingLoanRequestsHandler.selector(state),
      ...allLoanRequestsHandler.selector(state),
    ];
    const known = new Set(getCancelledRows(state));
    return cancelledHandler.update({
      rows: listed.filter((row) => row.id === id || known.has(row)),
    });
  });

/** Cancels the investor's reserve in a loan request. */
export const cancelRequestHandler = simpleFormHandler(
  PREFIX,
  'cancel-invest-request',
  ({ id }: Reserve) => apiCancelInvestRequest(id),
  {
    itemOf: ({ id }: Reserve) => id,
    *onBeforeSubmit(reserve): Step<Reserve> {
      yield* put(reqInfoHandler.expire(reserve.id));
      return reserve;
    },
    onSuccess: (_, reserve) => noteCancelled(reserve),
    onSuccessUpdate: changedByReserve,
    onFailureUpdate: 'afterLostAnswer',
    hasErrorToast: true,
    echo: true,
  },
);
