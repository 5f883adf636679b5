import {
  apiGetRequestLimitsOverview,
  apiRequestAnalytics,
  apiRequestDetails,
  apiRequestEvents,
  apiRequestInfo,
  apiRequestLoans,
} from '#/api/marketCompany';

import { collectionApiHandler, type StoreState } from '../framework';

import {
  allLoanRequestsHandler,
  PREFIX,
  reservedHandler,
  waitingLoanRequestsHandler,
} from './loanRequests';

/*
 * What the app knows about companies that borrow, by the id of a loan request.
 */

export const reqInfoHandler = collectionApiHandler(PREFIX, 'COMPANY_INFO', apiRequestInfo, {
  stateKey: 'companyInfo',
});

export const reqDetailsHandler = collectionApiHandler(
  PREFIX,
  'COMPANY_DETAILS',
  apiRequestDetails,
  { stateKey: 'companyDetails' },
);

export const reqAnalyticsHandler = collectionApiHandler(
  PREFIX,
  'COMPANY_ANALYTICS',
  apiRequestAnalytics,
  { stateKey: 'companyAnalytics' },
);

export const reqLoansHandler = collectionApiHandler(PREFIX, 'COMPANY_LOANS', apiRequestLoans, {
  stateKey: 'companyLoans',
  selectResult: ({ loans }) => loans,
});

export const reqEventsHandler = collectionApiHandler(PREFIX, 'COMPANY_EVENTS', apiRequestEvents, {
  stateKey: 'companyEvents',
  selectResult: ({ events }) => events,
});

export const reqLimitsOverviewHandler = collectionApiHandler(
  PREFIX,
  'COMPANY_LIMITS',
  apiGetRequestLimitsOverview,
  { stateKey: 'companyLimits' },
);

export const fetchRequestInfo = reqInfoHandler.fetch;
export const fetchRequestDetails = reqDetailsHandler.fetch;
export const fetchRequestAnalytics = reqAnalyticsHandler.fetch;
export const fetchRequestLoans = reqLoansHandler.fetch;
export const fetchRequestEvents = reqEventsHandler.fetch;

export const getRequestInfo = reqInfoHandler.selector;
export const getRequestDetails = reqDetailsHandler.selector;
export const getRequestAnalytics = reqAnalyticsHandler.selector;
export const getRequestLoans = reqLoansHandler.selector;
export const getRequestEvents = reqEventsHandler.selector;

/**
 * How the app calls a loan request: by the name of its loan, or by its number while that isn't known. The investor may have
 * come to it from a company, without any of the lists.
 */
export function nameRequest(id: number, state: StoreState): string {
  const lists = [waitingLoanRequestsHandler, allLoanRequestsHandler, reservedHandler];
  const rows = lists.flatMap((list) => list.selector(list.showLast(state)) ?? []);
  const { loan_name, company } =
    rows.find((row) => row.id === id) ??
    reqInfoHandler.selector(reqInfoHandler.showLast(state))[id] ??
    {};
  return loan_name?.toUpperCase() || company || `#${id}`;
}
