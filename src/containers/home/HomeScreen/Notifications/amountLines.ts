import type { AccountNotification } from '#/api/home';
import { TransactionOperationType } from '#/api/homeNotificationKinds';
import type { CardAmountProps } from '#/components/widgets/CardAmount/CardAmount';
import { addUp } from '#/utils/addUp';
import { formatAmountText } from '#/utils/format';

type Money = Pick<AccountNotification, 'income' | 'expense' | 'revenue' | 'loss'>;

export type AmountLine = CardAmountProps & { field: keyof Money };

/** The sums on an event's card: first the money that was moved, then what was earned or lost. */
export function getAmountLines(
  transactions: readonly Money[],
  operationType?: AccountNotification['operation_type'],
): AmountLine[] {
  const sumOf = (field: keyof Money) =>
    addUp(...transactions.map((transaction) => transaction[field]));
  const isMoved = sumOf('expense') > 0 || sumOf('income') > 0;
  const lossColor = operationType === TransactionOperationType.DEFAULT ? 'loss' : 'plain';
  const lines = [
    { field: 'expense', name: 'Списано', sign: '-', color: 'plain', isSmall: false },
    { field: 'income', name: 'Зачислено', sign: '', color: 'plain', isSmall: false },
    { field: 'revenue', name: 'Доход', sign: '+', color: 'revenue', isSmall: isMoved },
    {
      field: 'loss',
      name: 'Потери',
      sign: '-',
      color: lossColor,
      isSmall: isMoved || sumOf('revenue') > 0,
    },
  ] as const;
  return lines
    .filter(({ field }) => sumOf(field) > 0)
    .map(({ field, name, sign, color, isSmall }) => ({
      field,
      name,
      text: sign + formatAmountText(sumOf(field)),
      color,
      isSmall,
    }));
}
