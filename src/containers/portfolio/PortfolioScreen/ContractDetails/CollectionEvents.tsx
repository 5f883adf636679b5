import { View } from 'react-native';

import { CommunicationRecordType, type ContractCollectionEvent } from '#/api/portfolioContract';
import { Text } from '#/components/text/Text/Text';
import { FileButton } from '#/components/widgets/FileButton/FileButton';
import { formatDate } from '#/utils/format';

import { styleBuilder } from './styles';

/**
 * The groups in the order in which they are shown: events in court come first, because they are later and matter more.
 */
const GROUPS = [
  { type: CommunicationRecordType.DEBT_ENFORCEMENT, title: 'Судебное взыскание' },
  { type: CommunicationRecordType.DEBT_COLLECTION, title: 'Досудебное взыскание' },
];

/**
 * One event with its documents. It isn't a row of `DataTable`, which would put the documents' buttons into a text:
 * phones draw them in other sizes there, and the names of documents need the whole width.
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

/** The events in the collection of a borrower's debt, the latest first. */
export function CollectionEvents({ events }: { events: readonly ContractCollectionEvent[] }) {
  const styles = styleBuilder.use();
  return GROUPS.map(({ type, title }) => {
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
