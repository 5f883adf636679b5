import { ledgerOf } from './ledger';
import { createWorld } from './world';

it('what borrowers in default owe is still overdue today', () => {
  const accounts = createWorld().accounts.filter(({ contracts }) =>
    contracts.some(({ status }) => status === 'default'),
  );
  const changes = accounts.map((account) => {
    const [yesterday = 0, today = 0] = ledgerOf(account)
      .slice(-2)
      .map((day) => day.npl_1);
    return today / yesterday;
  });
  expect(accounts.length).toBeGreaterThan(0);
  expect(Math.min(...changes)).toBeGreaterThan(0.9);
});
