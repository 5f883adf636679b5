import type { AccountNotification } from '#/api/home';
import { NotificationKind, TransactionOperationType } from '#/api/homeNotificationKinds';
import { useClock } from '#test/clock';

import { EVENT_FIELDS, groupByDate, mergeTransactions } from './eventRows';

useClock();

const event = (fields: object) => fields as AccountNotification;

it.each([
  ['2026-05-20T00:05:00', 'Сегодня'],
  ['2026-05-20T23:50:00', 'Сегодня'],
  ['2026-05-21', '21.05.2026'],
  ['2026-05-19T00:00:00', 'Вчера'],
  ['2026-05-18T23:59:00', '18.05.2026'],
])('an event of %s stands under "%s", at any hour of the day', (date, expected) => {
  const { title } = groupByDate(event({ date }));
  for (const hour of ['00:01', '23:59']) {
    jest.setSystemTime(new Date(`2026-05-20T${hour}:00`));
    expect((title as () => string)()).toBe(expected);
  }
});

it('merges transactions of the same loan and kind', () => {
  const { INVESTMENT, PAYMENT, SALE } = TransactionOperationType;
  const keyOf = (fields: object) =>
    mergeTransactions(event({ kind: NotificationKind.TRANSACTION, loan_id: 7, ...fields }));
  const payment = keyOf({ operation_type: PAYMENT, type: 1 });
  expect(payment).toBeTruthy();
  expect(keyOf({ operation_type: PAYMENT, type: 2 })).toBe(payment);
  expect(keyOf({ operation_type: SALE, type: 1 })).not.toBe(payment);
  expect(keyOf({ operation_type: INVESTMENT, type: 1 })).not.toBe(
    keyOf({ operation_type: INVESTMENT, type: 2 }),
  );
  expect(keyOf({ operation_type: PAYMENT, loan_id: 0 })).toBeUndefined();
  expect(keyOf({ operation_type: PAYMENT, kind: NotificationKind.NOTIFICATION })).toBeUndefined();
});

it('the filter offers the 19 kinds of events that have a name, in alphabetical order', () => {
  const { filterValues = [], renderFilterItem } = EVENT_FIELDS.find(
    ({ name }) => name === 'event_type',
  )!;
  const names = filterValues.map((value) => renderFilterItem?.(value) ?? '');
  expect(names).toHaveLength(19);
  expect(names).toEqual([...names].sort((a, b) => a.localeCompare(b, 'ru')));
  expect(filterValues[names.indexOf('Платеж по займу')]).toBe('310');
});
