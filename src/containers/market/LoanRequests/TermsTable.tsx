import { useWindowDimensions } from 'react-native';

import { useFontScale } from '#/components/text/Text/fitting';
import { DataTable, type DataTableRow } from '#/components/widgets/DataTable/DataTable';

/** The width of a screen, at the usual size of letters, on which the longest word of a title fits beside its value. */
const ROOM = 230;

/** A table of titles and values in the opened card of a loan. */
export function TermsTable({ rows }: { rows: readonly DataTableRow[] }) {
  const isNarrow = useWindowDimensions().width / useFontScale() < ROOM;
  const look = isNarrow ? { column: true } : { alignValuesToRight: true, wideTitles: true };
  return <DataTable data={rows} boldValues noMargin {...look} />;
}
