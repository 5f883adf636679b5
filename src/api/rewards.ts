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

/** The category that an investor takes for a month. `type` says what it raises: "interest_rate" or "term". */
export type CashbackSelection = { condition_id: number; type: string; extra: boolean };

/** The cashback that the platform offers for a month's top-ups. */
export type AccountCashback = {
  start_date?: string;
  end_date?: string;
  base_interest_rate: number;
  base_term: number;
  /** The base rate and term before the platform changed them. */
  old?: { base_interest_rate?: number; base_term?: number };
  conditions?: readonly CashbackCondition[];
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

/** A programme by which the platform adds to what an investor earns. Amounts are in roubles, the rate is a fraction. */
export type BonusProgram = {
  public_id: number;
  title: string;
  /** The address of the programme's rules. */
  rule_url?: string;
  bonus_limit?: number;
  bonus_rate?: number;
  start_date?: string;
  end_date?: string;
  /** What the programme has brought so far, and the part of it that has been paid. */
  incoming_profit_amount?: number;
  profit_amount?: number;
  /** "active" while the programme is running. */
  status?: string;
};

export const apiGetAllBonusList = () =>
  apiGetRequest<ApiResponse & { programs?: readonly BonusProgram[] }>('/bonus/programs', {
    shape: { 'programs?': [{}] },
  });

/** Who came to the platform by the investor's invitation, and what the investor has earned by that, in roubles. */
export type BonusReferralStats = {
  investors_invited?: number;
  /** How many of them have invested. */
  investors_activated?: number;
  investors_bonus?: number;
  borrowers_invited?: number;
  /** How many of them have received a loan. */
  borrowers_activated?: number;
  borrowers_bonus?: number;
};

/** The names that the figures about investors have in older answers. */
type OldReferralStats = { friends_invited?: number; friends_invested?: number; bonus?: number };

function withNewNames(data: BonusReferralStats & OldReferralStats): BonusReferralStats {
  const { investors_invited, investors_activated, investors_bonus } = data;
  const isNew = [investors_invited, investors_activated, investors_bonus].every(
    (value) => value !== undefined,
  );
  return isNew
    ? data
    : {
        ...data,
        investors_invited: data.friends_invited || 0,
        investors_activated: data.friends_invested || 0,
        investors_bonus: data.bonus || 0,
      };
}

export async function apiGetReferralStats() {
  const answer = await apiGetRequest<ApiResponse<BonusReferralStats & OldReferralStats>>(
    '/bonus/info',
    { shape: { 'data?': {} } },
  );
  return answer?.status === 'OK' && answer.data
    ? { ...answer, data: withNewNames(answer.data) }
    : answer;
}

/** A ticket of the lottery. One that isn't active was lost by a withdrawal. */
export type LotteryTicket = { title: string; active?: boolean; winner?: boolean };

/** A ticket that has won, by its `name`, and the prize. */
export type LotteryWinner = { name: string; tickets_count?: number; loot_title?: string };

/** The terms of the lottery, the investor's tickets and, after the draw, the winners. Amounts are in roubles. */
export type FrostLotteryState = {
  /** What the sum of a top-up has to end with to take part, such as 0.37. */
  activation_penny?: number | null;
  min_amount?: number;
  /** There is one ticket for each such amount. */
  step_amount?: number;
  start_date?: string;
  end_date?: string;
  tickets?: readonly LotteryTicket[];
  tickets_count?: number;
  investors_count?: number;
  /** The share of participants than whom the investor has a better or, without `chance_bigger`, a worse chance. */
  chance_percent?: number;
  chance_bigger?: boolean;
  winners?: readonly LotteryWinner[];
};

export const apiGetFrostLotteryState = () =>
  apiGetRequest<ApiResponse<FrostLotteryState>>('/bonus/frost/state', {
    shape: { 'data?': { 'tickets?': [{}], 'winners?': [{}] } },
  });
