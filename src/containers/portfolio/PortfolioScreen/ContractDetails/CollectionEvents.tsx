import { View } from 'react-native';

import { CommunicationRecordType, type ContractCollectionEvent } from '#/api/portfolioContract';
import { Text } from '#/components/text/Text/Text';
import { FileButton } from '#/components/widgets/FileButton/FileButton';
import { formatDate } from '#/utils/format';

import { styleBuilder } from './styles';

/** What went to court comes later, and matters more. */
const GROUPS = [
  { type: CommunicationRecordType.DEBT_ENFORCEMENT, title: 'Судебное взыскание' },
  { type: CommunicationRecordType.DEBT_COLLECTION, title: 'Досудебное взыскание' },
];

/**
 * Not a line of a table, whose value would put the buttons into a text, in which phones give them other sizes. Names of
 * documents need the whole width, too.
 */
function CollectionEvent({ date, message, files }: ContractCollectionEvent) {
  const styles = styleBuilder.use();
  return (
    <View>
      <View style={styles.event}>
        <Text style={[styles.text, styles.event_date]}>{formatDate(date)}</Text>
        <Text style={[styles.text, styles.event_message]}>{message}</Text>
      </View>
      {files && files.length > 0 && (
        <>
          <Text style={[styles.text, styles.event_papers]}>Приложения:</Text>
          {files.map(({ id, name, title, url }) => (
            <FileButton key={id} title={name || title} url={url} style={styles.event_file} />
          ))}
        </>
      )}
    </View>
  );
}

/** How the debt of a borrower is collected, the latest first. */
export function CollectionEvents({ events }: { events: readonly ContractCollectionEvent[] }) {
  const styles = styleBuilder.use();
  return GROUPS.map(({ type, title }) => {
    // eslint-disable-next-line unicorn/no-array-reverse -- of a copy; not every phone's engine has toReversed
    const group = events.filter((event) => event.type === type).reverse();
    return (
      group.length > 0 && (
        <View key={type} style={styles.group}>
          <Text style={styles.group_title} accessibilityRole="header">
            {title}
          </Text>
          <View style={styles.events}>
            {group.map((event) => (
              <CollectionEvent key={event.id} {...event} />
            ))}
          </View>
        </View>
      )
    );
  });
}
