import { contractDetails } from './contracts';
import { daysSince, RATINGS } from './loans';
import { createWorld } from './world';

const STATUSES = 'active waiting delayed overdue restructured default closed sold transferred';

const keenInvestor = createWorld().accounts[3]!;

it('one investor holds 5,000 contracts in every status and rating', () => {
  const { contracts } = keenInvestor;
  expect(new Set(contracts.map(({ id }) => id)).size).toBe(5000);
  expect(new Set(contracts.map(({ loan_id }) => loan_id)).size).toBe(5000);
  expect(new Set(contracts.map(({ status }) => status))).toEqual(new Set(STATUSES.split(' ')));
  expect(new Set(contracts.map(({ rating }) => rating))).toEqual(new Set(RATINGS));

  const details = contracts.map(contractDetails);
  expect(Math.max(...details.map(({ schedule }) => schedule.length))).toBe(36);
  const events = details.flatMap((one) => one.events);
  expect(new Set(events.map(({ type }) => type))).toEqual(new Set([10, 20]));
});

it('the list and the details tell the same of every contract', () => {
  const odd = keenInvestor.contracts.filter((contract) => {
    const { schedule, events } = contractDetails(contract);
    const unpaid = schedule.find(({ status }) => !status.startsWith('paid'));
    const debt = unpaid ? unpaid.principal_debt + unpaid.principal : 0;
    const isGone = /sold|transferred/.test(contract.status);
    const dates = events.map(({ date }) => date);
    return (
      (!isGone && Math.abs(debt - contract.principal_debt) > 0.005) ||
      (isGone && contract.principal_debt > 0) ||
      dates.some((date, index) => daysSince(date) < 0 || date < (dates[index - 1] ?? ''))
    );
  });
  expect(odd).toEqual([]);
});
