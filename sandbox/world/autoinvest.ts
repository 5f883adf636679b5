import { round } from './loans';

const RATINGS = {
  A: ['AAA+', 'AAA', 'AA+', 'AA', 'A+', 'A'],
  B: ['BBB+', 'BBB', 'BB+', 'BB', 'B+', 'B'],
  C: ['CCC+', 'CCC', 'CC+', 'CC', 'C+', 'C'],
};

/** What loans of each rating yield. The riskier a borrower is, the more they pay. */
export const RATING_GROUPS = Object.entries(RATINGS).map(([group, codes], groupIndex) => ({
  group,
  records: codes.map((rating, index) => {
    const grade = groupIndex * 6 + index;
    const lowest = round(0.119 + grade * 0.009, 4);
    return {
      id: grade + 1,
      rating,
      interest_rate: round(lowest + 0.004, 4),
      min_interest_rate: lowest,
      max_interest_rate: round(lowest + 0.008, 4),
      pd: round(0.004 + grade * grade * 0.0004, 4),
      expected_loss: round(0.0025 + grade * grade * 0.0002, 4),
    };
  }),
}));

/** The balances at which the next band of a strategy begins. */
const LIMITS = [
  100_000, 170_000, 300_000, 500_000, 800_000, 1_500_000, 2_500_000, 4_000_000, 6_000_000,
  10_000_000, 15_000_000, 25_000_000, 50_000_000, 100_000_000,
];

/** The larger the balance, the smaller is the share of it that one company gets. */
const makeBands = (a: number, b: number, c: number) =>
  [...LIMITS, undefined].map((balance_limit, index) => {
    const share = (largest: number) => round(Math.max(largest / (1 + index * 0.35), 0), 4);
    return { balance_limit, rating_a: share(a), rating_b: share(b), rating_c: share(c) };
  });

export const STRATEGIES = [
  {
    strategy: 'conservative',
    title: 'Консервативная',
    description:
      '<p>Для тех, кому важнее сохранить деньги. Займы получают <b>самые надежные</b> компании.</p>',
    expected_min_interest_rate: 0.15,
    expected_max_interest_rate: 0.185,
    settings: makeBands(0.05, 0.02, 0),
  },
  {
    strategy: 'balanced',
    title: 'Сбалансированная',
    description:
      '<p>Займы получают компании со всеми рейтингами, но <b>надежные</b> — бóльшую часть.</p>',
    expected_min_interest_rate: 0.175,
    expected_max_interest_rate: 0.225,
    settings: makeBands(0.04, 0.03, 0.01),
  },
  {
    strategy: 'aggressive',
    title: 'Агрессивная',
    description:
      '<p>Для тех, кто готов рисковать ради дохода:</p><ul><li>больше займов с высокой ставкой;</li><li>результат сильнее меняется от месяца к месяцу.</li></ul>',
    expected_min_interest_rate: 0.195,
    expected_max_interest_rate: 0.27,
    settings: makeBands(0.02, 0.04, 0.03),
  },
];

export type Autoinvest = {
  enabled: boolean;
  /** The strategy that the account follows; null if it has settings of its own. */
  strategy: string | null;
  default: boolean;
  values: Record<string, unknown>;
};

export const makeAutoinvest = (strategy: string | null = null): Autoinvest => ({
  enabled: true,
  strategy,
  default: strategy === null,
  values: {
    risk_level: ['AAA+', 'B'],
    interest_rate_level: [0, 0],
    diversification_a: 0.02,
    diversification_b: 0.02,
    diversification_c: 0.01,
    duration: [1, 0],
    safe_enabled: false,
    safe: 0,
    rentier_enabled: false,
    rentier: 0,
    unique_loans_enabled: false,
    safe_withdraw: { enabled: false, date: 1, part: 1 },
    min_invest: { enabled: false, amount: 100 },
    market_loans: {
      enable: false,
      min_ytm: 0,
      min_price: 0.1,
      max_price: 1,
      risk_level: ['AAA+', 'B'],
      duration: [1, 0],
    },
    // Ratings without limits are left out.
    rating_limits: [{ rating: 'C', max_amount: 500, max_duration: 12, max_part: 0.005 }],
  },
});

type Limit = { rating: string; [name: string]: unknown };

/** Writes the limits so that those that were never set and those that limit nothing look alike. */
const outline = (limits: unknown) =>
  JSON.stringify(
    ((limits ?? []) as Limit[])
      .map(({ rating, max_amount, max_part, max_duration, interest_rate_level = [0, 0] }) =>
        [rating, max_amount || 0, max_part || 0, max_duration || 0, interest_rate_level].join(),
      )
      .filter((limit) => !limit.endsWith(',0,0,0,0,0'))
      .sort(),
  );

/** What a strategy decides for an account. Whoever sets it otherwise leaves the strategy. */
const DECIDED = {
  regular: ['risk_level', 'interest_rate_level', 'duration', 'market_loans'].concat(
    ['a', 'b', 'c'].map((group) => `diversification_${group}`),
  ),
  premium: ['market_loans', 'min_invest'],
};

/** Whether these settings end the strategy that the account follows. */
export function endsStrategy(
  { values }: Autoinvest,
  changed: Record<string, unknown>,
  accountType: number,
): boolean {
  const isPremium = accountType > 10;
  const isTurnedOn = (name: string) => changed[name] === true && values[name] !== true;
  return (
    DECIDED[isPremium ? 'premium' : 'regular'].some(
      (name) => JSON.stringify(changed[name]) !== JSON.stringify(values[name]),
    ) ||
    isTurnedOn('safe_enabled') ||
    (isPremium &&
      (isTurnedOn('rentier_enabled') ||
        outline(changed.rating_limits) !== outline(values.rating_limits)))
  );
}

/** The settings as the app gets them. */
export function autoinvestSettings(autoinvest: Autoinvest) {
  const followed = STRATEGIES.find(({ strategy }) => strategy === autoinvest.strategy);
  return {
    ...autoinvest,
    expected_yield_rate_min: followed?.expected_min_interest_rate ?? 0,
    expected_yield_rate_max: followed?.expected_max_interest_rate ?? 0,
    min_interest_rate: 0.119,
    max_interest_rate: 0.28,
  };
}

/** How willing to take risks the answers to these two questions show an investor to be. */
const RISK: Record<string, number> = {
  only_safe_actives: 0,
  mostly_safe_and_small_risk: 2,
  mostly_risk_and_small_safe: 4,
  stable: 0,
  risk: 1,
  high_risk: 2,
};

/** The strategy that suits somebody who has answered the welcome test like this. */
export function recommendStrategy(answers: Record<string, unknown>): string {
  const risk = ['what_strategy_you_like', 'what_interest_rate_you_expected']
    .map((question) => RISK[String(answers[question])] ?? 0)
    .reduce((sum, value) => sum + value);
  return risk < 3 ? 'conservative' : risk < 4 ? 'balanced' : 'aggressive';
}
