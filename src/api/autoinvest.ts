import type { OrNewer } from '#/utils/orNewer';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';

import type { AutoInvestStrategyType } from './app';
import { apiGetRequest, apiPostRequest, type ApiResponse } from './client/request';
import type { ShapeOf } from './client/shape';

/** The ready-made strategies, from the calmest. Screens list them in this order. */
export const STRATEGIES: readonly AutoInvestStrategyType[] = [
  'conservative',
  'balanced',
  'aggressive',
];

/** Two ends of a range. At an end of rates, terms or shares, 0 means that this end is open. */
export type Range<Value = number> = readonly [Value, Value];

/** The limits for loans of one rating. An empty one doesn't limit anything. */
export type AutoInvestRatingLimit = {
  rating: string;
  /** The most roubles to invest in one company. */
  max_amount?: number | null;
  /** The longest term in months; 0 also means no limit. */
  max_duration?: number | null;
  /** The largest share of the portfolio for one company, as a fraction. */
  max_part?: number | null;
  interest_rate_level?: Range;
};

/** How money is invested automatically. Rates, shares and prices are fractions, terms are months, sums are roubles. */
export type AutoInvestSettingsValues = {
  /** The codes of the best and the worst rating. */
  risk_level: Range<string>;
  interest_rate_level: Range;
  /** The largest share of the portfolio for one company, by the group of its rating. */
  diversification_a: number;
  diversification_b: number;
  diversification_c: number;
  duration: Range;
  /** The Safe keeps a sum free, which is never invested. */
  safe_enabled: boolean;
  safe: number;
  /** Rentier reinvests up to a sum, and moves what is above it to the Safe. */
  rentier_enabled: boolean;
  rentier: number;
  /** Whether to invest only in companies that the investor has lent nothing yet. */
  unique_loans_enabled?: boolean;
  /** A monthly withdrawal from the Safe. */
  safe_withdraw?: { enabled: boolean; date: number; part: number };
  /** The smallest investment. */
  min_invest?: { enabled: boolean; amount: number };
  /** Purchases on the secondary market. */
  market_loans?: {
    enable: boolean;
    min_ytm: number;
    min_price: number;
    max_price: number;
    risk_level: Range<string>;
    duration: Range;
  };
  /** One row for each rating, the most reliable first. */
  rating_limits: readonly AutoInvestRatingLimit[];
};

export type AutoInvestSettings = {
  enabled: boolean;
  /** The strategy that is followed; empty if the investor's own settings are. */
  strategy?: OrNewer<AutoInvestStrategyType> | null;
  /** True while the platform's standard settings are in use. */
  default?: boolean;
  /** What the strategy is expected to yield in a year. */
  expected_yield_rate_min?: number;
  expected_yield_rate_max?: number;
  /** The interest rates of the loans that the platform gives at present. */
  min_interest_rate?: number;
  max_interest_rate?: number;
  values: AutoInvestSettingsValues;
};

const VALUES = {
  'risk_level?': [''],
  'interest_rate_level?': [0],
  'duration?': [0],
  'safe_withdraw?': {},
  'min_invest?': {},
  'market_loans?': { 'risk_level?': [''], 'duration?': [0] },
  'rating_limits?': [{ rating: '', 'interest_rate_level?': [0] }],
} as const satisfies ShapeOf<AutoInvestSettingsValues>;

/** Fills in what the platform may leave out: whether the Safe is on, and the limits for some ratings. */
function normalize(values: AutoInvestSettingsValues): AutoInvestSettingsValues {
  const given = values.rating_limits ?? [];
  return {
    ...values,
    safe_enabled: values.safe_enabled ?? values.safe > 0,
    rating_limits: ALL_AVAILABLE_RATINGS.map(
      (code) =>
        given.find(({ rating }) => rating === code) ?? {
          rating: code,
          max_amount: null,
          max_duration: null,
          max_part: null,
        },
    ),
  };
}

/** Normalises the values in a successful answer. Any other answer stays as it is. */
function withWholeValues<Data extends { values?: AutoInvestSettingsValues }>(
  answer: ApiResponse<Data> | undefined,
) {
  return answer?.status === 'OK' && answer.data?.values
    ? { ...answer, data: { ...answer.data, values: normalize(answer.data.values) } }
    : answer;
}

export const apiAutoinvestSettings = async () =>
  withWholeValues(
    await apiGetRequest<ApiResponse<AutoInvestSettings>>('/autoinvest/settings', {
      shape: { 'data?': { values: VALUES } },
    }),
  );

export type AutoInvestRatingRecord = {
  id?: number;
  rating: string;
  interest_rate?: number;
  min_interest_rate?: number;
  max_interest_rate?: number;
  /** The probability that such a borrower stops paying. */
  pd?: number;
  expected_loss?: number;
};

export type AutoInvestRatingsGroup = {
  group: string;
  records: readonly AutoInvestRatingRecord[];
};

export const apiAutoinvestInfo = () =>
  apiGetRequest<ApiResponse & { groups?: readonly AutoInvestRatingsGroup[] }>('/autoinvest/info', {
    shape: { 'groups?': [{ records: [{ rating: '' }] }] },
  });

/** The shares that a strategy gives to one company, while the balance lies within a band. */
export type AutoInvestStrategyBand = {
  /** The balance at which the next band begins. The last band has none. */
  balance_limit?: number;
  rating_a?: number;
  rating_b?: number;
  rating_c?: number;
};

export type AutoInvestStrategyInfo = {
  strategy: OrNewer<AutoInvestStrategyType>;
  title: string;
  /** A text in HTML. */
  description?: string;
  expected_min_interest_rate?: number;
  expected_max_interest_rate?: number;
  /** From the lowest balance to the highest. */
  settings: readonly AutoInvestStrategyBand[];
};

export const apiGetAutoInvestStrategiesInfo = () =>
  apiGetRequest<ApiResponse<readonly AutoInvestStrategyInfo[]>>('/autoinvest/strategies/info', {
    shape: { 'data?': [{ strategy: '', title: '', settings: [{}] }] },
  });

/** A change of the settings, as the platform takes it. */
export type AutoInvestEdit =
  | { action: 'edit'; values: AutoInvestSettingsValues }
  | { action: 'set_strategy'; strategy: OrNewer<AutoInvestStrategyType> }
  | { action: 'enable' | 'disable' | 'set_default' | 'reset_strategy' };

export type AutoInvestEditAction = AutoInvestEdit['action'];

export const apiAutoinvestEdit = async (edit: AutoInvestEdit) =>
  withWholeValues(
    await apiPostRequest<ApiResponse<{ values?: AutoInvestSettingsValues }>>(
      '/autoinvest/edit',
      edit,
      { shape: { 'data?': { 'values?': VALUES } } },
    ),
  );

/** Sends the answers to the welcome test, by question. The platform recommends a strategy from them. */
export const apiPostWelcomeTestResponses = (values: Readonly<Record<string, unknown>>) =>
  apiPostRequest<ApiResponse>('/account/tests/welcome/v2', values);
