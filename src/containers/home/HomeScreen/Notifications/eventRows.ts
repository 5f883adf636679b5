import type { AccountNotification } from '#/api/home';
import {
  NotificationKind,
  NotificationTypeNamesMap,
  TransactionOperationType,
} from '#/api/homeNotificationKinds';
import type { CardsListField, CardsListGroup, MergeKey } from '#/utils/cardsList';
import { formatDate, parseDate } from '#/utils/format';

const nameOf = (code: unknown) => NotificationTypeNamesMap[Number(code)] ?? '';

/** As texts: the server compares them with texts. All names begin with a capital, which makes this their alphabet. */
const EVENT_TYPES = Object.keys(NotificationTypeNamesMap).sort((a, b) =>
  nameOf(a) < nameOf(b) ? -1 : 1,
);

/** What the server sorts and filters events by. */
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

/** Events of one day stand under its date, or under what the day is called today. */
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

/** What one loan brought or cost in one kind of operation on one day is one card. */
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
