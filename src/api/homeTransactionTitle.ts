import { findKnown } from '#/utils/orNewer';

import type { AccountNotification } from './home';
import { TransactionInvestmentType, TransactionOperationType } from './homeNotificationKinds';

const OPERATION_TITLES: Readonly<Partial<Record<TransactionOperationType, string>>> = {
  [TransactionOperationType.DEFAULT]: 'Дефолт',
  [TransactionOperationType.COLLECTION]: 'Зачисление средств в рамках судебного взыскания',
  [TransactionOperationType.CONTRACT]: 'Выдача займа',
  [TransactionOperationType.PAYMENT]: 'Платеж по займу',
  [TransactionOperationType.SALE]: 'Продажа займа',
  [TransactionOperationType.PURCHASE]: 'Покупка займа',
};

const INVESTMENT_TITLES: Readonly<Record<TransactionInvestmentType, string>> = {
  [TransactionInvestmentType.ADD_FUNDS]: 'Пополнение инвестиционного счета',
  [TransactionInvestmentType.WITHDRAW]: 'Вывод с инвестиционного счета',
  [TransactionInvestmentType.BONUS]: 'Зачисление бонуса от платформы',
  [TransactionInvestmentType.BONUS_3]: 'Зачисление бонуса от платформы',
  [TransactionInvestmentType.COMPENSATION]: 'Компенсация банковского перевода',
  [TransactionInvestmentType.CESSION]: 'Цессия',
  [TransactionInvestmentType.AUTO_WITHDRAW]: 'Автовывод с инвестиционного счета',
};

type Transaction = Pick<
  AccountNotification,
  'title' | 'operation_type' | 'type' | 'income' | 'expense'
>;

/** The title of a transaction: the platform's own one or, if there is none, the name of the operation. */
export function getTransactionOperationTitle({
  title,
  operation_type,
  type,
  income,
  expense = 0,
}: Transaction): string {
  if (title || !operation_type) {
    return title ?? '';
  }
  if (operation_type !== TransactionOperationType.INVESTMENT) {
    return findKnown(OPERATION_TITLES, operation_type) ?? '';
  }
  return (
    findKnown(INVESTMENT_TITLES, type) ??
    ((income || -expense) > 0 ? 'Зачисление от платформы' : 'Списание')
  );
}
