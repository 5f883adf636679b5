import type { AccountNotificationDetails } from '#/api/home';
import { Text } from '#/components/text/Text/Text';
import { DataTable, type DataTableRow } from '#/components/widgets/DataTable/DataTable';
import { ExpandableBlock } from '#/components/widgets/ExpandableBlock/ExpandableBlock';

import { detailsStyleBuilder } from './detailsStyles';
import { buildTableRow } from './formatDataValue';

const Table = ({ rows }: { rows: readonly DataTableRow[] }) => (
  <DataTable data={rows} alignValuesToRight wideTitles noMargin noPadding transparent />
);

/** The values of an event with their titles, then its notes. The less important values are folded away. */
export function EventData({ data, notes }: Pick<AccountNotificationDetails, 'data' | 'notes'>) {
  const styles = detailsStyleBuilder.use();
  const rowsOf = (isOptional: boolean) =>
    (data ?? [])
      .map((row, index) => ({ row, index }))
      .filter(({ row }) => (row.optional === true) === isOptional)
      .map(({ row, index }) => buildTableRow(row, index));
  const [main, optional] = [rowsOf(false), rowsOf(true)];
  return (
    <>
      {main.length > 0 && <Table rows={main} />}
      {optional.length > 0 && (
        <ExpandableBlock title="Подробнее">
          <Table rows={optional} />
        </ExpandableBlock>
      )}
      {Boolean(notes) && <Text style={styles.notes}>{notes}</Text>}
    </>
  );
}
