import { TransactionOperationType } from './homeNotificationKinds';
import { getTransactionOperationTitle } from './homeTransactionTitle';

const investment = (type: number, money = {}) => ({
  operation_type: TransactionOperationType.INVESTMENT,
  type,
  ...money,
});

it.each([
  [investment(3), 'Зачисление бонуса от платформы'],
  [investment(11), 'Автовывод с инвестиционного счета'],
  [investment(7, { income: 500 }), 'Зачисление от платформы'],
  [investment(7, { income: 0, expense: 500 }), 'Списание'],
  [investment(7), 'Списание'],
  [{ operation_type: TransactionOperationType.PAYMENT, title: '' }, 'Платеж по займу'],
  [{ operation_type: TransactionOperationType.PAYMENT, title: ' ' }, ' '],
  [{ operation_type: 'gift' as never }, ''],
])('calls %j "%s"', (transaction, title) => {
  expect(getTransactionOperationTitle(transaction)).toBe(title);
});
