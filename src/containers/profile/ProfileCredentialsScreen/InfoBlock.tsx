import type { ReactNode } from 'react';

import { Block } from '#/components/blocks/Block/Block';
import { DataTable, type DataTableRow } from '#/components/widgets/DataTable/DataTable';

type Props = { title: string; data: readonly DataTableRow[]; children?: ReactNode };

/** A card with a table, and whatever stands below it. */
export const InfoBlock = ({ title, data, children }: Props) => (
  <Block title={title} useHeaderBorder>
    <DataTable
      boldTitles
      wideValues
      alignValuesToRight
      noBackground
      noMargin
      noPadding
      data={data}
    />
    {children}
  </Block>
);
