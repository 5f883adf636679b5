import { memo, useMemo, type ReactNode } from 'react';

import type { PortfolioContract } from '#/api/portfolioContract';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import type { RemoteListProps, RowLayoutHandler } from '#/components/lists/CardsList/types';
import { useFirstRow } from '#/components/lists/CardsList/useFirstRow';
import { getLoanTitle } from '#/components/widgets/BaseCardItem/describeLoan';
import { filterForMode } from '#/state/portfolio';
import { findSelected } from '#/utils/selection';

import { PortfolioContractCardDetails } from './ContractDetails/PortfolioContractCardDetails';
import { CONTRACT_FIELDS } from './contractFields';
import { PortfolioContractCardItem } from './PortfolioContractCardItem';
import { PortfolioContractCardItemSell, SalePrice } from './PortfolioContractCardItemSell';
import { PortfolioStep } from './PortfolioStep';

type ContractListProps = RemoteListProps<PortfolioContract> & {
  /** In the mode "sell", loans can be ticked, and each has a price. */
  viewMode: 'view' | 'sell';
  /** Stands below the search field. */
  actions?: ReactNode;
  /** Stands beside "Выбрать все". */
  selectionActions?: ReactNode;
  /** The loans that are ticked; with `selectionInverse`, all but these are. */
  selectedLoanIds: readonly number[];
  selectionInverse: boolean;
  onAllSelected: (isChecked: boolean) => void;
  onContractSelected: (isChecked: boolean, contract: PortfolioContract) => void;
};

const idOf = ({ loan_id }: PortfolioContract) => loan_id;
const keyOf = (contract: PortfolioContract) => String(idOf(contract));
const canTick = ({ status }: PortfolioContract) => status === 'active';

const VIEW = { cardComponent: PortfolioContractCardItem } as const;

const SALE = {
  cardComponent: PortfolioContractCardItemSell,
  controlsComponent: SalePrice,
  selectionMode: 'multiple',
  canSelectItem: canTick,
  nameRow: getLoanTitle,
} as const;

/**
 * A memoised component of its own: the place of the first row, which changes while the list is scrolled, must not draw
 * the whole list again.
 */
const Contracts = memo(function Contracts({
  viewMode,
  selectedLoanIds: ids,
  selectionInverse: inverse,
  onRemoteStateChange,
  onContractSelected,
  data,
  ...list
}: ContractListProps & { onRowLayout: RowLayoutHandler }) {
  const selected = useMemo(
    () => findSelected(data ?? [], idOf, { ids, inverse }),
    [data, ids, inverse],
  );
  // The list's binding makes a new function when the list has to report its search and filters again. So does this.
  const report = useMemo<typeof onRemoteStateChange>(
    () => (reason, config) =>
      onRemoteStateChange?.(reason, { ...config, filter: filterForMode(config.filter, viewMode) }),
    [onRemoteStateChange, viewMode],
  );
  return (
    <CardsList
      {...list}
      {...(viewMode === 'sell' ? SALE : VIEW)}
      data={data}
      onRemoteStateChange={report}
      fields={CONTRACT_FIELDS}
      enableSearch
      enableSort
      enableFilter
      keyExtractor={keyOf}
      expandComponent={PortfolioContractCardDetails}
      expandedShadow
      selectedDataIds={selected}
      onCardSelected={onContractSelected}
    />
  );
});

/** The investor's loans, the newest first, and the step of the tour that explains them. */
export function PortfolioContractCardList(list: ContractListProps) {
  const [firstRow, onRowLayout] = useFirstRow();
  const isEmpty = list.data?.length === 0 && !list.loading;
  return (
    <>
      <Contracts {...list} onRowLayout={onRowLayout} />
      {(isEmpty || firstRow) && <PortfolioStep firstRow={isEmpty ? undefined : firstRow} />}
    </>
  );
}
