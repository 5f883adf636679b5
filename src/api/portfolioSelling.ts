import { apiPostRequest, type ApiResponse } from './client/request';

// Requests that put many contracts of the portfolio up for sale at once. Prices are shares of a contract's nominal value,
// so 1 is 100%. Amounts are in roubles.

/** The price of one loan, if that isn't the one that all others have. */
export type BatchSellPriceEntry = { loan_id: number; price: number };

export type BatchSellRequest = {
  config: readonly BatchSellPriceEntry[];
  /** The price of all loans that `config` doesn't name. */
  default_price: number;
  /** What is sold; with `inverse`, everything that the request's query finds but these loans. */
  selected_loan_ids: readonly number[];
  inverse: boolean;
};

/** What a sale would bring if somebody bought everything at its price. */
export type BatchSellPreview = {
  /** What borrowers owe under the contracts. */
  debt?: number;
  amount?: number;
  /** The number of contracts. */
  loans_count?: number;
  /** The interest that buyers pay for the time since the last payment. */
  summary_interest_revenue?: number;
  /** The tax on prices above 100%. */
  ndfl?: number;
  commission?: number;
};

/** The search and the filters of the list from which the contracts are chosen. */
type Query = { resolveUrl(path: string): string };

const SALE = '/exchange/loans/sell';

export const apiPortfolioBatchSellContractsPreview = (body: BatchSellRequest, query: Query) =>
  apiPostRequest<ApiResponse<BatchSellPreview>>(query.resolveUrl(`${SALE}/preview`), body, {
    shape: { 'data?': {} },
  });

export const apiPortfolioBatchSellContracts = (body: BatchSellRequest, query: Query) =>
  apiPostRequest<ApiResponse>(query.resolveUrl(SALE), body);
