import { View } from 'react-native';

import type { AccountNotification } from '#/api/home';
import { NotificationKind } from '#/api/homeNotificationKinds';
import { getTransactionOperationTitle } from '#/api/homeTransactionTitle';
import { useLineLimit } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';
import { BaseCardItem } from '#/components/widgets/BaseCardItem/BaseCardItem';
import { getLoanTitle } from '#/components/widgets/BaseCardItem/describeLoan';
import { styleBuilder as frameStyleBuilder } from '#/components/widgets/BaseCardItem/styles';
import { useLoanLogo } from '#/components/widgets/BaseCardItem/useLoanLogo';
import { CardAmount } from '#/components/widgets/CardAmount/CardAmount';
import type { CardProps } from '#/utils/cardsList';
import { numWordForm } from '#/utils/format';

import { getAmountLines } from './amountLines';

type Event = CardProps<AccountNotification>;

const joinLines = (...lines: (string | undefined)[]) => lines.filter(Boolean).join('\n');

const getTitle = (event: Event) => getLoanTitle(event) || 'Tolvaro';

export const NotificationItem = (event: Event) => (
  <BaseCardItem
    image={useLoanLogo(event)}
    title={getTitle(event)}
    subtitle={joinLines(event.loan_isin, event.title)}
  />
);

/**
 * The subtitle of several operations that share a card. If their name is too long, it is cut, but never their number.
 */
function MergedSubtitle({ text, count }: { text: string; count: number }) {
  const styles = frameStyleBuilder.use();
  return (
    <View>
      <Text style={styles.subtitle} numberOfLines={useLineLimit(2)}>
        {text}
      </Text>
      <Text style={styles.subtitle}>{numWordForm(count, 'transactions')}</Text>
    </View>
  );
}

/** The card of a money transfer, or of several that belong to the same loan and day; it then shows their sum. */
export function TransactionNotificationCardItem(event: Event) {
  const { operation_type, loan_isin, context } = event;
  const merged = context?.mergedData ?? [event];
  const subtitle = joinLines(loan_isin, getTransactionOperationTitle(event));
  return (
    <BaseCardItem
      image={useLoanLogo(event)}
      title={getTitle(event)}
      subtitle={
        merged.length > 1 ? <MergedSubtitle text={subtitle} count={merged.length} /> : subtitle
      }
    >
      {getAmountLines(merged, operation_type).map(({ field, ...line }) => (
        <CardAmount key={field} {...line} />
      ))}
    </BaseCardItem>
  );
}

/** A card in the list of events. */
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
