import { View } from 'react-native';

import { useFontScale } from '#/components/text/Text/fitting';
import { Text } from '#/components/text/Text/Text';

import { DataTableLine, type DataTableLook, type DataTableRow } from './DataTableLine';
import { styleBuilder } from './styles';

export type { DataTableRow };

export type DataTableProps = DataTableLook & {
  data: readonly DataTableRow[];
  /** Removes the margin below the table. */
  noMargin?: boolean;
  noBackground?: boolean;
  noPadding?: boolean;
  noBorder?: boolean;
  transparent?: boolean;
};

/** A card with a line for each title and its value. */
export function DataTable({
  data,
  noMargin,
  noBackground,
  noPadding,
  noBorder,
  transparent,
  ...given
}: DataTableProps) {
  const styles = styleBuilder.use();
  // Beside a wide value, large letters would leave a title less room than its longest word.
  const isTight = useFontScale() > 1 && given.wideValues && given.alignValuesToRight;
  const look = isTight ? { ...given, column: true, alignValuesToRight: false } : given;
  return (
    <View
      style={[
        styles.table,
        noMargin && styles.table__noMargin,
        look.compact && styles.table__compact,
        noBackground && styles.table__noBackground,
        noPadding && styles.table__noPadding,
        noBorder && styles.table__noBorder,
        transparent && styles.table__transparent,
      ]}
    >
      {look.allowCopyValues && (
        <View style={styles.line}>
          <Text
            style={[
              styles.value,
              styles.value__bold,
              look.alignValuesToRight && styles.value__right,
            ]}
          >
            Нажимайте на текст, чтобы скопировать
          </Text>
        </View>
      )}
      {data.map((row, index) => (
        // Rows without a key, or with 0 as their key, go by their position; "at" tells it from the keys of other rows.
        <DataTableLine key={row.key || `at ${index}`} row={row} {...look} />
      ))}
    </View>
  );
}
