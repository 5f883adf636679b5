import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';

/**
 * One of the month's cashback categories, from which the investor chooses. Rates are fractions, terms are in months.
 */
export type CashbackCondition = {
  condition_id: number;
  /** How much the investor must top up during the month, in roubles. */
  min_amount: number;
  interest_rate: number;
  term: number;
  /** The higher raises for an investor who also confirms their qualification. */
  extra_interest_rate: number;
  extra_term: number;
};

export type CashbackSelection = { condition_id: number; type: string; extra: boolean };

/** The cashback that the platform offers for a month's top-ups. */
export type AccountCashback = {
  start_date?: string;
  end_date?: string;
  base_interest_rate: number;
  base_term: number;
  /** The base rate and term before the platform changed them. */
  old?: { base_interest_rate?: number; base_term?: number };
  conditions: readonly CashbackCondition[];
  selection?: CashbackSelection | null;
  /** The sum of the month's top-ups since the investor chose a category, in roubles. */
  active_amount?: number;
  extra_condition_available?: boolean;
  extra_completed?: boolean;
  first_payment_boost?: boolean;
  first_payment_bonus_type?: string;
  first_payment_boost_expiration_date?: string;
  /** True if the offer includes something extra from the investor's own manager. */
  boost_available?: boolean;
  rule_url?: string;
  /** How many reserved loans the investor may cancel without losing the cashback. */
  total_investment_cancellation?: number;
  disabled?: boolean;
};

export const apiGetAccountCashback = () =>
  apiGetRequest<ApiResponse<AccountCashback>>('/account/cashback', {
    shape: { 'data?': { 'conditions?': [{}], 'selection?': {}, 'old?': {} } },
  });

export const apiPostAccountCashbackChoose = (values: CashbackSelection) =>
  apiPostRequest<ApiResponse>('/account/cashback/choose', values);

export const apiPostAccountCashbackEdit = (values: CashbackSelection) =>
  apiPostRequest<ApiResponse>('/account/cashback/edit', values);

/** Rates the cashback with a score from 1 to 5. */
export const apiPostAccountCashbackFeedback = (values: { score: number }) =>
  apiPostRequest<ApiResponse>('/account/cashback/feedback', values);

export const apiPostAccountCashbackFeedbackComment = (values: { comment: string }) =>
  apiPostRequest<ApiResponse>('/account/cashback/feedback/comment', values);
