/*
 * Checks the generated contracts of one large account: first that they cover the whole variety of
 * cases, then that each agrees with its own payments and collection events.
 */
import { contractDetails } from './contracts';
import { daysSince, RATINGS } from './loans';
import { createWorld } from './world';

const STATUSES = 'active waiting delayed overdue restructured default closed sold transferred';

/** The platform's numbers for debt collection before a court and in it. */
const COLLECTION_STAGES = [10, 20];

/**
 * Made once and shared by both tests, which therefore must only read it.
 */
const keenInvestor = createWorld().accounts[3]!;

it('one investor holds 5,000 contracts of every status and rating, and of up to three years', () => {
  const { contracts } = keenInvestor;
  expect(new Set(contracts.map(({ id }) => id)).size).toBe(5000);
  expect(new Set(contracts.map(({ loan_id }) => loan_id)).size).toBe(5000);
  expect(new Set(contracts.map(({ status }) => status))).toEqual(new Set(STATUSES.split(' ')));
  expect(new Set(contracts.map(({ rating }) => rating))).toEqual(new Set(RATINGS));

  const details = contracts.map(contractDetails);
  expect(Math.max(...details.map(({ schedule }) => schedule.length))).toBe(36);
  const events = details.flatMap((one) => one.events);
  // Comparing sets demands that both stages occur and that no other does.
  expect(new Set(events.map(({ type }) => type))).toEqual(new Set(COLLECTION_STAGES));
});

it('the payments of every contract match its debt, and its events lie in the past in order', () => {
  const contradictory = keenInvestor.contracts.filter((contract) => {
    const { schedule, events } = contractDetails(contract);
    // A payment's principal_debt is what remains after it, so adding its principal gives the debt
    // before the first unpaid one. If all are paid, nothing is owed.
    const unpaid = schedule.find(({ status }) => !status.startsWith('paid'));
    const debt = unpaid ? unpaid.principal_debt + unpaid.principal : 0;
    const expectedDebt = /sold|transferred/.test(contract.status) ? 0 : debt;
    const dates = events.map(({ date }) => date);
    // The first event is compared with an empty text, which no date precedes.
    return (
      Math.abs(expectedDebt - contract.principal_debt) > 0.005 ||
      dates.some((date, index) => daysSince(date) < 0 || date < (dates[index - 1] ?? ''))
    );
  });
  // Comparing the list itself, not its length, shows the offending contracts on failure.
  expect(contradictory).toEqual([]);
});
