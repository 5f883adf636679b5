import type { AccountNotificationDetails } from '#/api/home';
import { NotificationEventType } from '#/api/homeNotificationKinds';
import { Button } from '#/components/buttons/Button/Button';
import { ButtonsList } from '#/components/buttons/ButtonsList/ButtonsList';
import { UnorderedList } from '#/components/text/Lists/Lists';
import { Text } from '#/components/text/Text/Text';
import { parseDate } from '#/utils/format';

import { CancelRestructButton } from './CancelRestructButton';
import { detailsStyleBuilder } from './detailsStyles';
import { EventData } from './EventData';
import { EventLoanLine } from './EventLoanLine';
import { EventMoney } from './EventMoney';

const DAY = 86_400_000;

/** New terms can still be refused when this many whole days have passed, but not a day later. */
const REFUSAL_DAYS = 3;

const getAge = (date: string) => Math.trunc((Date.now() - parseDate(date).valueOf()) / DAY);

type NotificationDetailsProps = { details: AccountNotificationDetails; onClose: () => void };

export function NotificationDetails({ details, onClose }: NotificationDetailsProps) {
  const styles = detailsStyleBuilder.use();
  const { id, date, event_type, loan, title, items_title, items = [] } = details;
  return (
    <>
      <EventLoanLine loan={loan} onLeave={onClose} />
      {Boolean(title) && <Text style={styles.heading}>{title}</Text>}
      <EventMoney {...details} />
      {Boolean(items_title) && items.length > 0 && (
        <>
          <Text style={[styles.heading, styles.heading__list]}>{items_title}</Text>
          <UnorderedList>{items}</UnorderedList>
        </>
      )}
      <EventData {...details} />
      <ButtonsList vertical wide>
        {event_type === NotificationEventType.CLAIM_NOTIFICATION && (
          <CancelRestructButton eventId={id} isOutdated={getAge(date) > REFUSAL_DAYS} />
        )}
        <Button type="secondary" text="Назад" onClick={onClose} />
      </ButtonsList>
    </>
  );
}
