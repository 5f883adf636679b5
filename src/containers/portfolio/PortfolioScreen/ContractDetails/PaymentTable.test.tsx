import type { ContractPayment } from '#/api/portfolioContract';

import { getRemainingDebt } from './PaymentTable';

const payment = (status: string, principal_debt: number) =>
  ({ status, principal_debt, principal: 100 }) as ContractPayment;

it.each([
  ['nothing is to be paid', [], 0],
  ['all is paid', [payment('paid', 100), payment('paid_overdue', 0)], 0],
  ['some is paid', [payment('paid', 200), payment('paid_overdue', 100), payment('next', 0)], 100],
  ['one is late', [payment('paid', 300), payment('overdue', 200), payment('next', 100)], 300],
  ['the last was paid first', [payment('next', 100), payment('paid', 0)], 200],
])('where %s, the debt is what the first unpaid payment was to lower', (_, payments, debt) => {
  expect(getRemainingDebt(payments)).toBe(debt);
});
