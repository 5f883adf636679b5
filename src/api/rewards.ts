import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';

/** One of the month's categories; rates as fractions, terms in months. */
export type CashbackCondition = {
  condition_id: number;
  /** What must be paid in during the month, in roubles. */
  min_amount: number;
  interest_rate: number;
  term: number;
  /** The raises for who also confirms their qualification. */
  extra_interest_rate: number;
  extra_term: number;
};

export type CashbackSelection = { condition_id: number; type: string; extra: boolean };

/** What the platform offers for a month's top-ups. */
export type AccountCashback = {
  start_date?: string;
  end_date?: string;
  base_interest_rate: number;
  base_term: number;
  /** The terms before they were changed. */
  old?: { base_interest_rate?: number; base_term?: number };
  conditions: readonly CashbackCondition[];
  selection?: CashbackSelection | null;
  /** The month's top-ups since the category was chosen. */
  active_amount?: number;
  extra_condition_available?: boolean;
  extra_completed?: boolean;
  first_payment_boost?: boolean;
  first_payment_bonus_type?: string;
  first_payment_boost_expiration_date?: string;
  /** The investor's manager has added something to the offer. */
  boost_available?: boolean;
  rule_url?: string;
  /** How many reserves may be cancelled without losing the cashback. */
  total_investment_cancellation?: number;
  disabled?: boolean;
};

export const apiGetAccountCashback = () =>
  apiGetRequest<ApiResponse<AccountCashback>>('/account/cashback');

export const apiPostAccountCashbackChoose = (values: CashbackSelection) =>
  apiPostRequest<ApiResponse>('/account/cashback/choose', values);

export const apiPostAccountCashbackEdit = (values: CashbackSelection) =>
  apiPostRequest<ApiResponse>('/account/cashback/edit', values);

/** From 1 to 5. */
export const apiPostAccountCashbackFeedback = (values: { score: number }) =>
  apiPostRequest<ApiResponse>('/account/cashback/feedback', values);

export const apiPostAccountCashbackFeedbackComment = (values: { comment: string }) =>
  apiPostRequest<ApiResponse>('/account/cashback/feedback/comment', values);
