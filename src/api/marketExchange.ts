import { apiGetRequest, type ApiResponse } from './client/request';

// Requests of the secondary market. Prices are shares of a contract's nominal value, so 1 is 100%. Amounts are in
// roubles, rates and shares are fractions.

/** The names and the logo of a loan. The first address of a logo that is there counts. */
type LoanNames = {
  loan_id: number;
  company: string;
  loan_name?: string;
  loan_isin?: string;
  preview_small_url?: string;
  preview_url?: string;
  image_url?: string;
};

/** A loan of which contracts are for sale. */
export type MarketRequestV2 = LoanNames & {
  rating: string;
  /** In days. */
  term: number;
  /** The effective rate at the offered price. */
  ytm?: number;
  /** What is owed under the contracts that are for sale. */
  principal_debt: number;
  /** The lowest offered price. */
  min_price: number;
  /** The date by which the loan has to be paid back. */
  end_date?: string;
  status: string;
  /** The share of the loan that is paid back. */
  progress?: number;
  /** What the investor has in this loan, and in all loans of the company. */
  invested_contracts_count?: number;
  invested_debt?: number;
  invested_company_debt?: number;
};

const OFFERS = '/exchange/loans';

/** Loads one page of the loans of which contracts are for sale. */
export const apiGetExchangeRequestsV2 = (query?: { resolveUrl(path: string): string }) =>
  apiGetRequest<ApiResponse<readonly MarketRequestV2[]> & { total?: number }>(
    query ? query.resolveUrl(OFFERS) : OFFERS,
    { shape: { 'data?': [{ loan_id: 0 }] } },
  );
