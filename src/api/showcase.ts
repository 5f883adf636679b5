import { apiPublicGetRequest, apiPublicPostRequest, type ApiResponse } from './client/request';

// The showcase of components uses these requests. Only the sandbox answers them.

/** The values of the showcase's form, which has one control of every kind. */
export type ShowcaseOrder = {
  name: string;
  phone: string;
  password: string;
  amount: number;
  price: number;
  count: number;
  share: number;
  year: number;
  period: string;
  /** A date such as "2025-03-09". */
  date: string;
  rates: readonly number[];
  ratings: readonly string[];
  term: number;
  bank: string;
  strategy: string;
  markets: readonly string[];
  consent: boolean;
};

export const apiShowcaseOrder = (values: ShowcaseOrder) =>
  apiPublicPostRequest<ApiResponse>('/showcase/order', values);

/** An investor's part in a loan. */
export type LoanPart = {
  id: number;
  loan_id: number;
  company: string;
  loan_isin: string;
  /** A date such as "2025-03-09". */
  date: string;
  /** The term of the loan in days. */
  term: number;
  interest_rate: number;
  rating: string;
  status: string;
  amount: number;
};

/** Loads parts of loans. The address says which ones, and in which order. */
export const apiShowcaseLoans = (address: string) =>
  apiPublicGetRequest<ApiResponse<LoanPart[]> & { total: number }>(address);
