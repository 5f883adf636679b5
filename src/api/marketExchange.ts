import type { OrNewer } from '#/utils/orNewer';

import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import { useRouteTemplate } from './client/route';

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

/** The secondary market as a whole. */
export type ExchangeSummary = {
  turnover: number;
  ytm: number;
  /** What is owed under all contracts that are for sale. */
  current_amount: number;
};

export type OrderSide = 'buy' | 'sell';

/** One of the investor's own orders. */
export type ExchangeMyRequest = LoanNames & {
  id: number;
  type: OrNewer<OrderSide>;
  /** By this id, anybody can load the contract's details. */
  contract_id?: number;
  date: string;
  end_payment_date?: string;
  /** What the order is worth at its price. */
  amount: number;
  principal_debt: number;
  contract_price: number;
  /** The difference between price and nominal value. */
  discount?: number;
  ytm?: number;
  interest_rate?: number;
  rating?: string;
  term?: number;
  progress?: number;
  status?: string;
  /** 1 if the investor can cancel the order. */
  is_owner?: number;
};

/** What trade in a loan has come to, and what the investor may do. */
export type ExchangeDomSummary = {
  /** Only `false` means that nobody can buy. */
  buy_enabled?: boolean;
  /** Only `true` means that the investor can sell. */
  sell_enabled?: boolean;
  /** What the investor could sell; 0 if there is nothing. */
  sell_amount?: number;
  /** The price of the last trade. */
  last_price?: number;
  ytm?: number;
  /** By how much the price has changed. */
  delta?: { today?: number; week?: number };
};

/** All orders at one price. Amount and count are negative for those that buy. */
export type ExchangeDomRecord = {
  price: number;
  ytm?: number;
  amount: number;
  count: number;
  /** How many of these contracts are in the investor's own orders. */
  personal_count?: number;
  contract_id?: number;
};

/** The loan of an order: its names, and signs that it may not be paid back. */
export type ExchangeLoan = LoanNames & {
  amount?: number;
  interest_rate?: number;
  term?: number;
  term_left?: number;
  restructured?: boolean;
  financial_discipline?: number | null;
  /** How late the borrower is now, and how late they were before, in days. */
  overdue_days?: number;
  history_overdue_days?: number;
  /** True while the investor can't sell because the borrower is late. */
  active_overdue?: boolean;
};

/** What an investor needs to know to trade a loan. */
export type ExchangeLoanOverview = {
  loan: ExchangeLoan;
  /** What is owed under one contract, how many of them the investor can sell, and the interest that one has gained. */
  personal?: {
    contract_debt?: number;
    contracts_count?: number;
    summary_interest_revenue?: number;
  };
  /** The cheapest contracts that are for sale. */
  sell?: {
    best_price?: number;
    best_price_amount?: number;
    best_price_count?: number;
    contracts_count?: number;
  };
};

/** The price of a loan on one day. */
export type ExchangePricePoint = { date: string; price: number };

/** What an order would do now. */
export type ExchangeOrderPreview = {
  ytm?: number;
  commission?: number;
  ndfl?: number;
  /** How many contracts would be traded at once. */
  available_count?: number;
};

/** What an order has done. */
export type ExchangeOrderResult = {
  /** What the contracts are worth that were traded at once, and their number. */
  amount: number;
  available_count: number;
  /** The number of contracts that wait for somebody who accepts the price. */
  left_count: number;
};

const OFFERS = '/exchange/loans';

/** Loads one page of the loans of which contracts are for sale. */
export const apiGetExchangeRequestsV2 = (query?: { resolveUrl(path: string): string }) =>
  apiGetRequest<ApiResponse<readonly MarketRequestV2[]> & { total?: number }>(
    query ? query.resolveUrl(OFFERS) : OFFERS,
    { shape: { 'data?': [{ loan_id: 0 }] } },
  );

export const apiExchangeSummary = () =>
  apiGetRequest<ApiResponse<ExchangeSummary>>('/exchange/summary', { shape: { 'data!': {} } });

/** Loads the investor's own orders. */
export const apiGetExchangeRequestsCreatedByMe = () =>
  apiGetRequest<ApiResponse & { requests?: readonly ExchangeMyRequest[] }>(
    '/exchange/requests/my',
    { shape: { 'requests?': [{ id: 0 }] } },
  );

/** The orders that are chosen: those listed, or with `inverse` all but those. */
export type OrderSelection = { selected_ids: readonly number[]; inverse: boolean };

export const apiPostExchangeRequestsCancel = (body: OrderSelection) =>
  apiPostRequest<ApiResponse>('/exchange/requests/cancel', body);

export const apiCancelSaleRequest = (request_id: number) =>
  apiPostRequest<ApiResponse>(
    useRouteTemplate('/exchange/requests/{request_id}/cancel', { request_id }),
    {},
  );

export const apiGetExchangeOverview = (loan_id: number) =>
  apiGetRequest<ApiResponse<ExchangeLoanOverview>>(`${OFFERS}/${loan_id}/overview`, {
    shape: { 'data?': { loan: { loan_id: 0 }, 'personal?': {}, 'sell?': {} } },
  });

export const apiGetExchangeDomByLoanId = (loan_id: number) =>
  apiGetRequest<ApiResponse<ExchangeDomSummary>>(
    useRouteTemplate('/exchange/loans/{loan_id}/dom/summary', { loan_id }),
    { shape: { 'data?': { 'delta?': {} } } },
  );

/** Loads the orders of all investors for one loan, from the highest price to the lowest. */
export const apiGetExchangeDomRecordsByLoanId = (loan_id: number) =>
  apiGetRequest<ApiResponse<readonly ExchangeDomRecord[]>>(
    useRouteTemplate('/exchange/loans/{loan_id}/dom/records', { loan_id }),
    { shape: { 'data?': [{ price: 1, amount: 0, count: 0 }] } },
  );

/** Loads the prices of the last `size` days, the oldest first; of all days if `size` is 0. */
export const apiGetExchangePriceHistoryChart = (loan_id: number, size: number) =>
  apiGetRequest<ApiResponse<readonly ExchangePricePoint[]>>(
    `${OFFERS}/${loan_id}/prices/chart${size > 0 ? `?size=${size}` : ''}`,
    { shape: { 'data?': [{ date: '' }] } },
  );

type Count = number | string;
export type BuyOrder = { count: Count; max_price: number };
export type SellOrder<Price = string> = { count: Count; min_price: Price };

type OrderAnswer = ApiResponse<ExchangeOrderResult>;
type PreviewAnswer = ApiResponse<ExchangeOrderPreview>;

export const apiCreateLoanBuyRequest = (loan_id: number, body: BuyOrder) =>
  apiPostRequest<OrderAnswer>(useRouteTemplate('/exchange/loans/{loan_id}/buy', { loan_id }), body);

/** Unlike all other prices, the one of a sale is sent as a text with three decimals. */
export const apiCreateLoanSaleRequest = (loan_id: number, body: SellOrder) =>
  apiPostRequest<OrderAnswer>(
    useRouteTemplate('/exchange/loans/{loan_id}/sell', { loan_id }),
    body,
  );

export const apiPreviewLoanBuyRequest = (loan_id: number, body: BuyOrder) =>
  apiPostRequest<PreviewAnswer>(
    useRouteTemplate('/exchange/loans/{loan_id}/buy/preview', { loan_id }),
    body,
    { shape: { 'data?': {} } },
  );

export const apiPreviewLoanSaleRequest = (loan_id: number, body: SellOrder<number>) =>
  apiPostRequest<PreviewAnswer>(
    useRouteTemplate('/exchange/loans/{loan_id}/sell/preview', { loan_id }),
    body,
    { shape: { 'data?': {} } },
  );
