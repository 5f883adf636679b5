import { useMemo, useState } from 'react';
import { lruMemoize } from 'reselect';

import { arrangeRows } from './evaluateCardsList';
import { createFlagging } from './flagging';
import { createItems } from './items';
import type {
  CardsListField,
  CardsListFunctions,
  CardsListItem,
  CardsListLogicOptions,
} from './types';

/** `evaluateCardsList` as a hook, which repeats only the work that a change makes necessary. */
export function useCardsListLogic<Row extends object, Props extends object = Row>(
  data: readonly Row[] | undefined,
  options: CardsListLogicOptions,
  list: CardsListFunctions<Row, Props>,
): readonly CardsListItem<Row, Props>[] {
  const { search, orderByField, orderDirection, filters, limit } = options;
  const { expandedRowDataId, selectedRowDataIds } = options;
  const { customCompare, keyExtractor, buildItemProps, groupBy, mergeBy, canSelectItem } = list;
  // Screens write the list of fields inside their component, so it is a new one at each render. It counts as unchanged
  // while it holds the same fields.
  const [keepSame] = useState(() =>
    lruMemoize((...fields: readonly CardsListField<Row>[]) => fields),
  );
  const fields = keepSame(...(list.fields ?? []));
  const items = useMemo(
    () => createItems({ keyExtractor, buildItemProps, groupBy, mergeBy, canSelectItem }),
    [keyExtractor, buildItemProps, groupBy, mergeBy, canSelectItem],
  );
  const flag = useMemo(
    () =>
      createFlagging(
        arrangeRows(
          data,
          { search, orderByField, orderDirection, filters, limit },
          { fields, customCompare, mergeBy },
          items,
        ),
        items,
      ),
    [
      data,
      search,
      orderByField,
      orderDirection,
      filters,
      limit,
      fields,
      customCompare,
      mergeBy,
      items,
    ],
  );
  return useMemo(
    () => flag({ expandedRowDataId, selectedRowDataIds }),
    [flag, expandedRowDataId, selectedRowDataIds],
  );
}
