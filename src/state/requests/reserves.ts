import { apiCancelInvestRequest, type LoanRequest } from '#/api/market';

import { accountHandler } from '../account';
import {
  change,
  collectionItem,
  objectHandler,
  simpleFormHandler,
  type StoreState,
} from '../framework';

import { nameRequest } from './companies';
import {
  allLoanRequestsHandler,
  loanRequestDetailsHandler,
  PREFIX,
  waitingLoanRequestsHandler,
} from './loanRequests';

type Reserve = {
  /** The id of the loan request. */
  id: number;
};

const NO_ROWS: readonly LoanRequest[] = [];

/** The loan requests, as the lists have them, whose reserve has been cancelled since the lists were loaded. */
export const cancelledHandler = objectHandler(PREFIX, 'cancelled', () => ({ rows: NO_ROWS }));

export const getCancelledRows = (state: StoreState) => cancelledHandler.selector(state).rows;

const noteCancelled = ({ id }: Reserve) =>
  change((state) => {
    // While a list is loaded again, it shows the old rows. They have to stay marked until the new ones have come.
    const listed = [waitingLoanRequestsHandler, allLoanRequestsHandler].flatMap((list) =>
      list.selector(list.showLast(state)),
    );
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
    onSuccess: (_, reserve) => noteCancelled(reserve),
    settledBy: ({ id }) => [accountHandler, collectionItem(loanRequestDetailsHandler, id)],
    wasDone({ id }, state) {
      const details = loanRequestDetailsHandler.selector(state)[id];
      return details && !details.investing;
    },
    hasErrorToast: true,
    title: ({ id }, state) => `Отмена резерва в займе ${nameRequest(id, state)}`,
    echo: true,
  },
);
