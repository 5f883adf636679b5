import { useMemo, useState, type ReactNode } from 'react';

import type { ExchangeMyRequest } from '#/api/marketExchange';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import type { RemoteListProps, SelectionType } from '#/components/lists/CardsList/types';
import { useRefresh } from '#/components/pages/RefreshControl/useRefresh';
import { getLoanTitle } from '#/components/widgets/BaseCardItem/describeLoan';
import { buildMatchers, type CardsListFilter } from '#/utils/cardsList';
import { findSelected } from '#/utils/selection';

import { MarketRequestCardDetails } from './MarketRequestCardDetails';
import { MarketRequestCardItem } from './MarketRequestCardItem';
import { ORDER_FIELDS } from './orderFields';

type Orders = readonly ExchangeMyRequest[];

type Props = Pick<RemoteListProps<ExchangeMyRequest>, 'hasFailed'> & {
  contracts: Orders;
  loading: boolean;
  onRefresh: () => void;
  /** Stands above the cards. */
  actions: ReactNode;
  selectionMode: SelectionType;
  /** The selected orders; with `selectionInverse`, all but these are selected. */
  selectedLoanIds: readonly number[];
  selectionInverse: boolean;
  /** Called by "Выбрать все". While a search or filter is set, it also gets the orders that are shown. */
  onAllSelect: (isChecked: boolean, shown?: Orders) => void;
  onContractSelect: (isChecked: boolean, order: ExchangeMyRequest) => void;
};

const keyOf = ({ type, id }: ExchangeMyRequest) => `${type}--${id}`;

const idOf = ({ id }: ExchangeMyRequest) => id;

/** Returns a function that tells whether the list shows an order; nothing while it shows all of them. */
function useVisibility() {
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<readonly CardsListFilter[]>([]);
  const isShown = useMemo(() => {
    const matchers = buildMatchers(ORDER_FIELDS, search, filter);
    return matchers.length > 0
      ? (order: ExchangeMyRequest) => matchers.every((matches) => matches(order))
      : undefined;
  }, [filter, search]);
  return { isShown, onSearchChanged: setSearch, onFilterChanged: setFilter };
}

/** The investor's own orders. */
export function MarketRequestsCardList({
  contracts,
  loading,
  hasFailed,
  onRefresh,
  actions,
  selectionMode,
  selectedLoanIds: ids,
  selectionInverse: inverse,
  onAllSelect,
  onContractSelect,
}: Props) {
  const refresh = useRefresh(loading, onRefresh);
  const { isShown, ...watch } = useVisibility();
  const selected = useMemo(
    () => findSelected(contracts, idOf, { ids, inverse }),
    [contracts, ids, inverse],
  );
  return (
    <CardsList
      {...refresh}
      {...watch}
      data={contracts}
      loading={loading}
      hasFailed={hasFailed}
      onRetry={onRefresh}
      actions={actions}
      fields={ORDER_FIELDS}
      enableSearch
      enableSort
      enableFilter
      keyExtractor={keyOf}
      cardComponent={MarketRequestCardItem}
      expandComponent={MarketRequestCardDetails}
      expandedShadow
      selectionMode={selectionMode}
      nameRow={getLoanTitle}
      selectedDataIds={selected}
      canSelectItem={isShown}
      onAllSelected={(isChecked) => onAllSelect(isChecked, isShown && contracts.filter(isShown))}
      onCardSelected={onContractSelect}
    />
  );
}
