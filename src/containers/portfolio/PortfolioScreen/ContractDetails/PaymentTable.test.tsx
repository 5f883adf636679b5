import type { ContractPayment } from '#/api/portfolioContract';

import { getRemainingDebt } from './PaymentTable';

/** A payment of 100, and the debt that is left after it. */
const payment = (status: string, principal_debt: number) =>
  ({ status, principal_debt, principal: 100 }) as ContractPayment;

it.each([
  ['there are no payments', [], 0],
  ['all payments are made', [payment('paid', 100), payment('paid_overdue', 0)], 0],
  [
    'some payments are made',
    [payment('paid', 200), payment('paid_overdue', 100), payment('next', 0)],
    100,
  ],
  [
    'one payment is late',
    [payment('paid', 300), payment('overdue', 200), payment('next', 100)],
    300,
  ],
  [
    'the amounts come as texts',
    [{ status: 'next', principal_debt: '50', principal: '100.5' } as unknown as ContractPayment],
    150.5,
  ],
  ['the last payment was made first', [payment('next', 100), payment('paid', 0)], 200],
])('the debt that is left if %s', (_, payments, debt) => {
  expect(getRemainingDebt(payments)).toBe(debt);
});
