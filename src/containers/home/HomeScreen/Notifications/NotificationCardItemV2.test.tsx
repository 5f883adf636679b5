import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import type { AccountNotification } from '#/api/home';
import { NotificationKind, TransactionOperationType } from '#/api/homeNotificationKinds';
import type { CardProps } from '#/utils/cardsList';

import { NotificationCardItemV2 } from './NotificationCardItemV2';

const { DEFAULT, PAYMENT, PURCHASE } = TransactionOperationType;

type Event = CardProps<AccountNotification>;

const payment = {
  kind: NotificationKind.TRANSACTION,
  operation_type: PAYMENT,
  loan_name: 'Нева-7',
  loan_isin: 'RU000A104KM0',
  income: 3003.18,
  loss: 20.15,
} as Event;

it.each<[string, Partial<Event>, string[]]>([
  ['a payment', {}, ['НЕВА-7', 'RU000A104KM0\nПлатеж по займу', '3 003,18 ₽', '-20,15 ₽']],
  [
    'a purchase without an ISIN',
    {
      operation_type: PURCHASE,
      loan_isin: undefined,
      income: 0,
      loss: -5,
      expense: 200_000,
      revenue: 970,
    },
    ['НЕВА-7', 'Покупка займа', '-200 000,00 ₽', '+970,00 ₽'],
  ],
  [
    'two payments in one, even if an amount comes as a text',
    {
      context: {
        mergedData: [payment, { ...payment, income: '4003.18', loss: undefined }],
      } as never,
    },
    ['НЕВА-7', 'RU000A104KM0\nПлатеж по займу', '2 транзакции', '7 006,36 ₽', '-20,15 ₽'],
  ],
  [
    'a message that is about no loan',
    { kind: NotificationKind.NOTIFICATION, title: 'Займ погашен', loan_name: '', loan_isin: '' },
    ['Tolvaro', 'Займ погашен'],
  ],
  ['an event of an unknown kind, which is left out', { kind: 'advice' }, []],
])('the texts on the card of %s', (_, event, texts) => {
  render(<NotificationCardItemV2 {...payment} {...event} />);
  expect(screen.queryAllByText(/./).map(({ props }) => props.children as string)).toEqual(texts);
});

it('a loss stands out only if the borrower has defaulted', () => {
  const colorOf = (operation_type: TransactionOperationType) => {
    const { unmount } = render(
      <NotificationCardItemV2 {...payment} operation_type={operation_type} />,
    );
    const { color } = StyleSheet.flatten(screen.getByText('-20,15 ₽').props.style);
    unmount();
    return color as string;
  };
  expect(colorOf(DEFAULT)).not.toBe(colorOf(PAYMENT));
});
