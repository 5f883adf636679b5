import { TransactionInvestmentType, TransactionOperationType } from './homeNotificationKinds';
import { getTransactionOperationTitle } from './homeTransactionTitle';

const { INVESTMENT, PAYMENT } = TransactionOperationType;
const { BONUS_3, AUTO_WITHDRAW } = TransactionInvestmentType;

/** A type that the platform may add one day. */
const NEW_TYPE = 7 as never;

it.each<[string, Parameters<typeof getTransactionOperationTitle>[0], string]>([
  ['a bonus', { operation_type: INVESTMENT, type: BONUS_3 }, 'Зачисление бонуса от платформы'],
  [
    'an automatic withdrawal',
    { operation_type: INVESTMENT, type: AUTO_WITHDRAW },
    'Автовывод с инвестиционного счета',
  ],
  [
    'an unknown type that brings money',
    { operation_type: INVESTMENT, type: NEW_TYPE, income: 500 },
    'Зачисление от платформы',
  ],
  [
    'an unknown type that takes money',
    { operation_type: INVESTMENT, type: NEW_TYPE, income: 0, expense: 500 },
    'Списание',
  ],
  ['an unknown type without an amount', { operation_type: INVESTMENT, type: NEW_TYPE }, 'Списание'],
  ['a payment with an empty title', { operation_type: PAYMENT, title: '' }, 'Платеж по займу'],
  ['a payment with a title of its own', { operation_type: PAYMENT, title: ' ' }, ' '],
  ['an unknown operation', { operation_type: 'gift' }, ''],
])('finds the title of %s', (_name, transaction, title) => {
  expect(getTransactionOperationTitle(transaction)).toBe(title);
});
