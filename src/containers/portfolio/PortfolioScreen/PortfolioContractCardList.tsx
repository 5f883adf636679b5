import { memo } from 'react';
import type { LayoutChangeEvent } from 'react-native';

import type { PortfolioContract } from '#/api/portfolioContract';
import { CardsList } from '#/components/lists/CardsList/CardsList';
import type { RemoteListProps, RowLayoutHandler } from '#/components/lists/CardsList/types';
import { useCustomRectBinding } from '#/components/windows/OnboardingWindow/useRectBinding';

import { PortfolioContractCardDetails } from './ContractDetails/PortfolioContractCardDetails';
import { CONTRACT_FIELDS } from './contractFields';
import { PortfolioContractCardItem } from './PortfolioContractCardItem';
import { PortfolioStep } from './PortfolioStep';

type ContractListProps = RemoteListProps<PortfolioContract>;

const keyOf = ({ loan_id }: PortfolioContract) => String(loan_id);

const firstRowOnly =
  (measure: (event: LayoutChangeEvent) => void): RowLayoutHandler =>
  (_, displayIndex, event) => {
    if (displayIndex === 0) {
      measure(event);
    }
  };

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
  const [firstRow, onRowLayout] = useCustomRectBinding(firstRowOnly);
  const isEmpty = list.data?.length === 0 && !list.loading;
  return (
    <>
      <Contracts {...list} onRowLayout={onRowLayout} />
      {(isEmpty || firstRow) && <PortfolioStep firstRow={isEmpty ? undefined : firstRow} />}
    </>
  );
}
