import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';
import type { ContractFile, ContractPayment, ContractRiskRating } from './portfolioContract';

// In this file, amounts are in roubles, rates and shares are fractions, and dates are texts with their time zone.

/** The status of a loan request that is still collecting money. */
export const STATUS_WAITING = 'waiting';

/** The status of a loan request whose loan has been issued. */
export const STATUS_DONE = 'active';

/** A company's wish for a loan, which investors fund. */
export type LoanRequest = {
  /** Routes and requests take this as `loan_id`. */
  id: number;
  company: string;
  loan_name?: string;
  loan_isin?: string;
  /** May come as a text. */
  amount: number | string;
  interest_rate: number;
  /** The term of the loan in days. */
  term: number;
  rating: string;
  status: string;
  /** Until when the money has to be collected. */
  collect_time?: string;
  /** When the loan was issued. */
  start_date?: string;
  /** How much of the amount is collected, in percent: 100 is all of it. */
  collected_percentage?: number;
  /** The investor's own reserve. */
  investing_amount?: number;
  /** What the investor still holds in all loans of this company. */
  company_investing_amount?: number;
  /** True if the investor can cancel the reserve now; `allow_delete_cause` says why not. */
  allow_delete?: boolean;
  allow_delete_cause?: string;
  preview_small_url?: string;
  preview_url?: string;
  image_url?: string;
  /** The document with the terms of the offer. */
  investment_offer_url?: string;
};

/** The companies whose wish for a loan is still being examined. */
export type LoanRequestsStats = { count: number; amount: number };

/** An investor's money in a loan request: reserved while that is collecting, and invested afterwards. */
export type LoanReserve = {
  id: number;
  date: string;
  invested_amount: number;
  /** The income that is expected, and the tax on it. */
  revenue: number;
  tax: number;
};

/** What a loan request means for this investor. */
export type LoanRequestStatus = {
  /** Missing if the investor has no money in it. */
  investing?: LoanReserve | null;
  rating?: ContractRiskRating | null;
  loan_class?: number;
  schedule?: readonly ContractPayment[] | null;
  files?: readonly ContractFile[] | null;
};

type LoanRequests = ApiResponse & { requests?: readonly LoanRequest[] };

const LIST = { 'requests?': [{ id: 0 }] } as const;

export const apiRequestStats = () =>
  apiGetRequest<ApiResponse<LoanRequestsStats>>('/requests/stats', { shape: { 'data!': {} } });

/** Loads the loan requests that are collecting money. */
export const apiWaitingRequests = () =>
  apiGetRequest<LoanRequests>('/requests/waiting', { shape: LIST });

/** Loads all loan requests, also those whose loan has been issued. */
export const apiAllRequests = () => apiGetRequest<LoanRequests>('/requests/all', { shape: LIST });

/** Loads the loan requests in which the investor has reserved money. */
export const apiInvestRequests = () => apiGetRequest<LoanRequests>('/requests/me', { shape: LIST });

export const apiLoanRequestDetails = (loan_id: number) =>
  apiGetRequest<ApiResponse<LoanRequestStatus>>(
    useRouteTemplate('/requests/{loan_id}/status', { loan_id }),
    { shape: { 'data?': { 'investing?': {}, 'rating?': {} } } },
  );

/** What an investor sends to invest, in roubles, and their consent to the platform's rules. */
export type Investment = { amount: number; agree?: boolean };

export const apiInvestRequest = (loan_id: number, body: Investment) =>
  apiPostRequest<ApiResponse>(useRouteTemplate('/requests/{loan_id}/invest', { loan_id }), body);

/** Cancels the investor's reserve in a loan request. */
export const apiCancelInvestRequest = (request_id: number) =>
  apiPostRequest<ApiResponse>(
    useRouteTemplate('/requests/{request_id}/cancel', { request_id }),
    {},
  );
