import type { AccountNotification } from '#/api/home';
import {
  NotificationKind,
  NotificationTypeNamesMap,
  TransactionOperationType,
} from '#/api/homeNotificationKinds';
import type { CardsListField, CardsListGroup, MergeKey } from '#/utils/cardsList';
import { formatDate, parseDate } from '#/utils/format';

const nameOf = (code: unknown) => NotificationTypeNamesMap[Number(code)] ?? '';

/**
 * Codes of all kinds of events, sorted by their names. They are texts, because the platform compares them with texts.
 * All names begin with a capital letter, so a plain comparison puts them into alphabetical order.
 */
const EVENT_TYPES = Object.keys(NotificationTypeNamesMap).sort((a, b) =>
  nameOf(a) < nameOf(b) ? -1 : 1,
);

/** The fields by which the platform sorts and filters events. */
export const EVENT_FIELDS: readonly CardsListField<AccountNotification>[] = [
  { name: 'company', title: 'Компания', searchable: true },
  {
    name: 'event_type',
    title: 'Тип операции',
    filterType: 'multi-check',
    filterValues: EVENT_TYPES,
    renderFilterItem: nameOf,
  },
  { name: 'date', title: 'Дата уведомления', sort: true, sortTitle: 'дате' },
  { name: 'amount', title: 'Сумма', sort: true, sortTitle: 'сумме' },
  { name: 'revenue', title: 'Доход', sort: true, sortTitle: 'доходу' },
];

export const extractNotificationId = ({ id }: AccountNotification) => String(id);

/** Groups events by day. Their title is a function, because "Сегодня" becomes "Вчера" at midnight. */
export function groupByDate({ date }: AccountNotification): CardsListGroup {
  const day = formatDate(date);
  return { key: day, title: () => nameDay(day) };
}

function nameDay(day: string): string {
  const now = parseDate(Date.now());
  if (day === formatDate(now)) {
    return 'Сегодня';
  }
  return day === formatDate(now.subtract(1, 'day')) ? 'Вчера' : day;
}

/** Transactions with the same key share one card per day: those of one loan and one kind of operation. */
export function mergeTransactions({
  kind,
  loan_id,
  operation_type,
  type,
}: AccountNotification): MergeKey {
  if (kind !== NotificationKind.TRANSACTION || !loan_id) {
    return undefined;
  }
  const key = `loan__${loan_id}/${operation_type}`;
  return operation_type === TransactionOperationType.INVESTMENT ? `${key}/${type}` : key;
}
