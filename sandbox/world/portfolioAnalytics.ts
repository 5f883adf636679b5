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

const amountOf = (contracts: readonly Contract[]) =>
  round(contracts.reduce((sum, { amount }) => sum + amount, 0));

/** What each company owes to the investor. */
function debtsOfCompanies(contracts: readonly Contract[]) {
  const debts = new Map<string, number>();
  for (const { company, principal_debt } of contracts) {
    debts.set(company, (debts.get(company) ?? 0) + principal_debt);
  }
  return [...debts.values()];
}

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
  const rate =
    debt && owed.reduce((sum, one) => sum + one.interest_rate * one.principal_debt, 0) / debt;
  const loss = round(rate / 10, 4);
  const lent = amountOf(contracts);

  return {
    risk_v3: byRating((rated) =>
      Object.fromEntries(
        MEMBERS.map((member) => {
          const counted = rated.filter(({ status }) => RISKS[status]?.includes(member));
          // Nothing is left of a debt that was paid back, so what was lent counts there.
          const principal_debt = member === 'done' ? amountOf(counted) : debtOf(counted);
          return [member, { count: counted.length, principal_debt }];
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
      current_level: debt && round(Math.max(...debtsOfCompanies(owed)) / debt, 4),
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
    // Together they are the average rate of the contracts.
    yield: { expected_interest_rate: round(rate - loss, 4), expected_loss: loss },
  };
}

/** The group in the picture of the portfolio that contracts of a status belong to; their own one if left out. */
const GROUPS: Readonly<Record<string, string>> = { waiting: 'active', overdue: 'delayed' };

/** What is owed under each contract. The sums of the groups are those that `portfolioAnalytics` gives as `status`. */
export function distributionOf(contracts: readonly Contract[]) {
  const owed = contracts.filter(({ principal_debt }) => principal_debt > 0);
  const debt = debtOf(owed);
  return owed.map(({ company, status, principal_debt }) => ({
    company,
    status: GROUPS[status] ?? status,
    principal_debt,
    amount_part: round(principal_debt / debt, 6),
  }));
}

/** How evenly the money is spread: by the share that the ten largest companies have in it. */
export function distributionOverview(contracts: readonly Contract[]) {
  const debts = debtsOfCompanies(contracts.filter(({ principal_debt }) => principal_debt > 0));
  const sum = (some: readonly number[]) => some.reduce((total, one) => total + one, 0);
  const share = sum(debts.toSorted((one, other) => other - one).slice(0, 10)) / sum(debts);
  const quality = share > 0.5 ? 'low' : share > 0.25 ? 'medium' : 'high';
  return { companies_count: debts.length, quality: debts.length > 0 ? quality : 'empty' };
}
