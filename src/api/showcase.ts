import { apiPublicGetRequest, apiPublicPostRequest, type ApiResponse } from './client/request';

// Answered by the sandbox alone, for the page of components.

export const apiShowcaseOrder = (values: object) =>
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
