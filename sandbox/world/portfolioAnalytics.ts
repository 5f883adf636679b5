import type { Contract } from './contracts';
import { RATINGS, round } from './loans';

/** The risk groups that contracts of each status belong to. A late contract belongs to two. */
const RISKS: Record<string, string[]> = {
  active: ['active'],
  waiting: ['active'],
  delayed: ['overdue', 'npl_1'],
  overdue: ['overdue', 'npl_15'],
  restructured: ['restructured'],
  default: ['default'],
  transferred: ['default'],
  closed: ['done'],
  sold: ['done'],
};

const MEMBERS = ['active', 'overdue', 'npl_1', 'npl_15', 'default', 'done', 'restructured'];

/** The largest share of the portfolio that one company should have. */
const LARGEST_SHARE = 0.05;

const debtOf = (contracts: readonly Contract[]) =>
  round(contracts.reduce((sum, { principal_debt }) => sum + principal_debt, 0));

/** Figures about all of an investor's contracts together. */
export function portfolioAnalytics(contracts: readonly Contract[]) {
  const within = (...statuses: string[]) =>
    contracts.filter(({ status }) => statuses.includes(status));
  const byRating = <Value>(read: (rated: Contract[]) => Value) =>
    Object.fromEntries(
      RATINGS.map((rating) => [rating, read(contracts.filter((one) => one.rating === rating))]),
    );

  const owed = contracts.filter(({ principal_debt }) => principal_debt > 0);
  const debt = debtOf(owed);
  const perCompany = new Map<string, number>();
  for (const { company, principal_debt } of owed) {
    perCompany.set(company, (perCompany.get(company) ?? 0) + principal_debt);
  }
  const average = (read: (contract: Contract) => number) =>
    debt && round(owed.reduce((sum, one) => sum + read(one) * one.principal_debt, 0) / debt, 4);
  const lent = round(contracts.reduce((sum, { amount }) => sum + amount, 0));

  return {
    risk_v3: byRating((rated) =>
      Object.fromEntries(
        MEMBERS.map((member) => {
          const counted = rated.filter(({ status }) => RISKS[status]?.includes(member));
          return [member, { count: counted.length, principal_debt: debtOf(counted) }];
        }),
      ),
    ),
    risk: byRating((rated) =>
      ['active', 'overdue', 'default', 'done'].map(
        (member) => rated.filter(({ status }) => RISKS[status]?.includes(member)).length,
      ),
    ),
    diversification: {
      min_level: 0,
      max_level: LARGEST_SHARE,
      current_level: debt && round(Math.max(...perCompany.values()) / debt, 4),
      count: owed.length,
    },
    status: {
      invested: lent,
      amount: debt,
      active: debtOf(within('active', 'waiting', 'restructured')),
      active_good: debtOf(within('active', 'waiting')),
      delayed: debtOf(within('delayed', 'overdue')),
      default: debtOf(within('default')),
      paid: round(lent - debt),
      restructured: debtOf(within('restructured')),
    },
    yield: {
      expected_interest_rate: average(({ interest_rate }) => interest_rate),
      expected_loss: average(({ interest_rate }) => interest_rate / 10),
    },
  };
}
