import { useEffect } from 'react';

import { connectRemoteCardsList } from '#/components/lists/CardsList/connectRemoteCardsList';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ConnectOptions,
  type StoreState,
} from '#/state/framework';
import {
  portfolioContractsHandler,
  portfolioSellCheck,
  portfolioSellCheckAll,
  portfolioSellStateHandler,
  portfolioSellUnCheckAll,
  portfolioSwitchSellMode,
} from '#/state/portfolio';

import { PortfolioContractCardList } from './PortfolioContractCardList';
import { PortfolioLoanPriceCounter } from './PortfolioLoanPriceCounter';
import { SaleButtons } from './SaleButtons';

const ContractList = connectRemoteCardsList(PortfolioContractCardList, portfolioContractsHandler);

const SALE_BUTTONS = <SaleButtons />;
const BASE_PRICE = <PortfolioLoanPriceCounter />;

const options = {
  // Not the whole record: it also has the prices, and each new one would redraw the list.
  selectors: {
    viewMode: (state: StoreState) => portfolioSellStateHandler.selector(state).viewMode,
    ids: (state: StoreState) => portfolioSellStateHandler.selector(state).selected_loan_ids,
    inverse: (state: StoreState) => portfolioSellStateHandler.selector(state).inverse,
  },
  dispatch: {
    switchMode: portfolioSwitchSellMode,
    checkAll: portfolioSellCheckAll,
    uncheckAll: portfolioSellUnCheckAll,
    check: portfolioSellCheck,
  },
} satisfies ConnectOptions;

function Contracts(props: BoundProps<typeof options>) {
  const { viewMode, ids, inverse, switchMode, checkAll, uncheckAll, check } = props;
  const isSelling = viewMode === 'sell';
  useEffect(() => () => switchMode({ mode: 'view' }), [switchMode]);
  return (
    <ContractList
      viewMode={viewMode}
      actions={isSelling && SALE_BUTTONS}
      selectionActions={isSelling && BASE_PRICE}
      selectedLoanIds={ids}
      selectionInverse={inverse}
      onAllSelected={(isChecked) => (isChecked ? checkAll() : uncheckAll())}
      onContractSelected={(isChecked, contract) =>
        check(
          isChecked
            ? { addedItems: [contract], deletedItems: [] }
            : { addedItems: [], deletedItems: [contract] },
        )
      }
    />
  );
}

/** All loans that the investor has a part in. In sell mode, they choose what to sell. */
export const PortfolioContractsTab = connectFunctionalComponent(Contracts, options);
