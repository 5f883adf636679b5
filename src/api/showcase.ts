import { apiPublicGetRequest, apiPublicPostRequest, type ApiResponse } from './client/request';

// Answered by the sandbox alone, for the page of components.

/** What the form with every control holds. */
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
  /** Year, month and day, with dashes. */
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
  /** Year, month and day, with dashes. */
  date: string;
  /** In days. */
  term: number;
  interest_rate: number;
  rating: string;
  status: string;
  amount: number;
};

/** The address says which of them, and in which order. */
export const apiShowcaseLoans = (address: string) =>
  apiPublicGetRequest<ApiResponse<LoanPart[]> & { total: number }>(address);
