import type { AccountCashback, CashbackCondition, CashbackSelection } from '../../src/api/rewards';

import { addDays, today } from './loans';
import type { Account } from './world';

/** What the platform gives an investor on top of the interest. */
export type Rewards = {
  /** The category that the investor has taken for this month's cashback. */
  selection: CashbackSelection | null;
  /** What the investor has topped up since then, in roubles. */
  toppedUp: number;
  /** In what the month's offer differs from that of other investors. */
  offer: Partial<AccountCashback>;
  /** True if the figures about invited investors still have their older names. */
  hasOldFriends: boolean;
  /** True once the lottery's prizes are drawn. */
  isDrawn: boolean;
};

export const makeRewards = (own: Partial<Rewards> = {}): Rewards => ({
  selection: null,
  toppedUp: 0,
  offer: {},
  hasOldFriends: false,
  isDrawn: false,
  ...own,
});

/** Each category raises either the rate by the first of two numbers or the term by the second, "extra" by more. */
const CATEGORIES: readonly (readonly [number, [number, number], extra: [number, number]])[] = [
  [50_000, [0.01, 0.5], [0.02, 1]],
  [150_000, [0.02, 1], [0.04, 2]],
  [300_000, [0.03, 1.5], [0.06, 3]],
  [600_000, [0.04, 2], [0.08, 4]],
  [1_000_000, [0.06, 3], [0.1, 6]],
];

const CONDITIONS = CATEGORIES.map(
  ([min_amount, [interest_rate, term], [extra_interest_rate, extra_term]], index) => ({
    condition_id: index + 1,
    min_amount,
    interest_rate,
    term,
    extra_interest_rate,
    extra_term,
  }),
);

/** The first and the last day of this month. */
function thisMonth() {
  const start_date = `${today().slice(0, 7)}-01`;
  const next = `${addDays(start_date, 31).slice(0, 7)}-01`;
  return { start_date, end_date: addDays(next, -1) };
}

export const cashbackOf = ({ rewards, freeCancellations }: Account): AccountCashback => ({
  ...thisMonth(),
  base_interest_rate: 0.01,
  base_term: 1.5,
  conditions: CONDITIONS,
  selection: rewards.selection,
  active_amount: rewards.toppedUp,
  extra_condition_available: false,
  extra_completed: false,
  first_payment_boost: false,
  boost_available: false,
  rule_url: '/doc-view/cashback',
  total_investment_cancellation: freeCancellations,
  disabled: false,
  ...rewards.offer,
});

const SMALLER = 'Нельзя перейти в меньшую категорию';

const isSmaller = (one: CashbackCondition, other: CashbackCondition) =>
  one.min_amount < other.min_amount && one.term < other.term;

/** Takes a category for the month, or says why not. */
export function chooseCashback(account: Account, wanted: CashbackSelection, isEdit: boolean) {
  const { rewards, features } = account;
  const { selection: stored } = rewards;
  const find = (id?: number) => CONDITIONS.find(({ condition_id }) => condition_id === id);
  const [now, next] = [find(stored?.condition_id), find(wanted.condition_id)];
  if (!next || !['interest_rate', 'term'].includes(wanted.type) || wanted.extra === undefined) {
    return 'Категория не найдена';
  }
  if (wanted.extra && !stored?.extra && !rewards.offer.extra_condition_available) {
    return 'Экстра кэшбек недоступен';
  }
  if (!isEdit && stored) {
    return 'Категория на этот месяц уже выбрана';
  }
  if (isEdit) {
    if (!stored || !now || !features.includes('cashback-edit') || wanted.type !== stored.type) {
      return 'Изменить категорию нельзя';
    }
    if (isSmaller(next, now)) {
      return SMALLER;
    }
  }
  rewards.selection = wanted;
  return undefined;
}

/** Two running programmes, and others that have ended. */
export const bonusPrograms = () =>
  [
    { title: 'Повышенный доход для новых инвесторов', from: -40, to: 50, rate: 0.06, paid: 1250.4 },
    { title: 'Бонус за пополнение', from: -12, to: 18, rate: 0.025, paid: 0 },
    { title: 'Летний бонус', from: -220, to: -130, rate: 0.03, paid: 4180 },
    { title: 'Приведи друга', from: -400, to: -310, rate: 0.015, paid: 0 },
    { title: 'Весенний бонус', from: -470, to: -420, rate: 0.02, paid: 905.5 },
    { title: 'Бонус за стратегию', from: -560, to: -500, rate: 0.01, paid: 0 },
    { title: 'Новогодний бонус', from: -740, to: -700, rate: 0.04, paid: 2300 },
    { title: 'Первый бонус', from: -900, to: -850, rate: 0.05, paid: 120 },
  ].map(({ title, from, to, rate, paid }, index) => ({
    public_id: 301 + index,
    title,
    rule_url: index === 3 ? '' : `/doc-view/bonus-${301 + index}`,
    bonus_limit: 100_000 * (index + 1),
    bonus_rate: rate,
    start_date: addDays(today(), from),
    end_date: addDays(today(), to),
    incoming_profit_amount: paid + 310.25,
    profit_amount: paid,
    status: to > 0 ? 'active' : 'archive',
  }));

export const referralStatsOf = ({ rewards }: Account) => ({
  ...(rewards.hasOldFriends
    ? { friends_invited: 9, friends_invested: 1, bonus: 300 }
    : { investors_invited: 12, investors_activated: 5, investors_bonus: 8400 }),
  borrowers_invited: 2,
  borrowers_activated: 1,
  borrowers_bonus: 25_000,
});

export const lotteryOf = ({ rewards: { isDrawn } }: Account) => ({
  activation_penny: 0.37,
  min_amount: 10_000,
  step_amount: 5000,
  start_date: addDays(today(), isDrawn ? -60 : -20),
  end_date: addDays(today(), isDrawn ? -30 : 10),
  tickets: [
    { title: '104 233', active: true, winner: isDrawn },
    { title: '104 234', active: true, winner: false },
    { title: '104 235', active: false, winner: false },
  ],
  tickets_count: 2,
  investors_count: 1234,
  chance_percent: 0.4,
  chance_bigger: isDrawn,
  ...(isDrawn && {
    winners: [
      { name: '104 233', tickets_count: 2, loot_title: '+100% на 3 месяца' },
      { name: '100 871', tickets_count: 41, loot_title: '+50% на 3 месяца' },
    ],
  }),
});
