import { memo } from 'react';

import type { PortfolioContract } from '#/api/portfolioContract';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import type { RemoteListProps, RowLayoutHandler } from '#/components/lists/CardsList/types';
import { useFirstRow } from '#/components/lists/CardsList/useFirstRow';

import { PortfolioContractCardDetails } from './ContractDetails/PortfolioContractCardDetails';
import { CONTRACT_FIELDS } from './contractFields';
import { PortfolioContractCardItem } from './PortfolioContractCardItem';
import { PortfolioStep } from './PortfolioStep';

type ContractListProps = RemoteListProps<PortfolioContract>;

const keyOf = ({ loan_id }: PortfolioContract) => String(loan_id);

/**
 * A memoised component of its own: the place of the first row, which changes while the list is scrolled, must not draw
 * the whole list again.
 */
const Contracts = memo(function Contracts(
  list: ContractListProps & { onRowLayout: RowLayoutHandler },
) {
  return (
    <CardsList
      {...list}
      fields={CONTRACT_FIELDS}
      enableSearch
      enableSort
      enableFilter
      keyExtractor={keyOf}
      cardComponent={PortfolioContractCardItem}
      expandComponent={PortfolioContractCardDetails}
      expandedShadow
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
