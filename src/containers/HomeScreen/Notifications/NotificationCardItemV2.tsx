/*
 * Draws one row of the event list, choosing the card by the event's kind. Both cards share the
 * logo, the title and the way their lines are joined; a transaction adds its amounts, gathered
 * from the events merged into it. An event of another kind gives no row.
 */
import { NotificationKind } from '../../../api/notificationKinds';
import type { AccountNotification } from '../../../api/notifications';
import { getTransactionOperationTitle } from '../../../api/transactionTitle';
import { BaseCardItem } from '../../../components/BaseCardItem/BaseCardItem';
import { useImageSource } from '../../../components/imageSource/imageSource';
import { useStub } from '../../../components/imageSource/stub';
import type { CardProps } from '../../../utils/cardsList';
import { numWordForm } from '../../../utils/format';

import { getAmountLines } from './amountLines';
import { AmountText } from './AmountText';

type Event = CardProps<AccountNotification>;

/**
 * Missing parts leave no blank line: without a loan_isin, the subtitle starts with the next text.
 */
const joinLines = (...lines: (string | false | undefined)[]) => lines.filter(Boolean).join('\n');

/**
 * Calls hooks, so it has to run on each render of a card, never under a condition. An empty
 * address is passed over like a missing one.
 */
const useLogo = ({ preview_small_url, preview_url, image_url }: Event) =>
  useImageSource(preview_small_url || preview_url || image_url, useStub());

const getTitle = ({ loan_name, company }: Event) =>
  loan_name?.toUpperCase() || company || 'Tolvaro';

export const NotificationItem = (event: Event) => (
  <BaseCardItem
    image={useLogo(event)}
    title={getTitle(event)}
    subtitle={joinLines(event.loan_isin, event.title)}
  />
);

/** Money that moved; for a loan that moved some several times on one day, all of it. */
export function TransactionNotificationCardItem(event: Event) {
  const { operation_type, loan_isin, context } = event;
  // An event that was not merged stands for itself, so the amounts are always made from a list.
  const merged = context?.mergedData ?? [event];
  // False for a single event, which joinLines then drops; three merged ones add a line with their
  // number.
  const count = merged.length > 1 && numWordForm(merged.length, 'transactions');
  return (
    <BaseCardItem
      image={useLogo(event)}
      title={getTitle(event)}
      subtitle={joinLines(loan_isin, getTransactionOperationTitle(event), count)}
    >
      {getAmountLines(merged, operation_type).map((line) => (
        <AmountText key={line.field} {...line} />
      ))}
    </BaseCardItem>
  );
}

/** One row of the events. */
export function NotificationCardItemV2(event: Event) {
  switch (event.kind) {
    case NotificationKind.NOTIFICATION:
      return <NotificationItem {...event} />;
    case NotificationKind.TRANSACTION:
      return <TransactionNotificationCardItem {...event} />;
    default:
      return null;
  }
}
