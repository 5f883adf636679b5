import { useLayoutEffect } from 'react';

import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { LoanContractExchangeModal } from '#/containers/market/LoanContractExchangeModal/LoanContractExchangeModal';
import { accountHandler } from '#/state/account';
import {
  exchangeDomRecordsHandler,
  exchangeDomSummaryHandler,
  exchangeLoansOverviewHandler,
  expireMarket,
} from '#/state/exchange';
import {
  connectFunctionalComponent,
  setupCollection,
  type BoundProps,
  type ConnectOptions,
} from '#/state/framework';

import { byLoan, useTabPull, type CompanyTab } from '../companyTab';

import { CompanyDepthOfMarketPriceHistoryBlock } from './CompanyDepthOfMarketPriceHistoryBlock';
import { CompanyDepthOfMarketTable } from './CompanyDepthOfMarketTable';
import { CompanyDepthOfMarketToolbar } from './CompanyDepthOfMarketToolbar';

const options = {
  selectors: { accountData: accountHandler.selector },
  fetch: { account: accountHandler },
  collections: {
    domOverview: setupCollection(exchangeDomSummaryHandler, byLoan),
    domRecords: setupCollection(exchangeDomRecordsHandler, byLoan),
    overview: setupCollection(exchangeLoansOverviewHandler, byLoan),
  },
  dispatch: {
    expireMarket,
    fetchDomOverview: exchangeDomSummaryHandler.fetchUpdate,
    fetchDomRecords: exchangeDomRecordsHandler.fetchUpdate,
    fetchOverview: exchangeLoansOverviewHandler.fetchUpdate,
  },
} satisfies ConnectOptions;

function DepthOfMarket(props: CompanyTab & BoundProps<typeof options>) {
  const { loan_id, setRefreshControl, accountData, load } = props;
  const { overview, domOverview, domRecords, expireMarket: expire } = props;

  // Others have traded since the last visit. What has expired is loaded in an effect, and all layout effects come before
  // those.
  useLayoutEffect(() => expire(loan_id), [expire, loan_id]);

  useTabPull(setRefreshControl, load.isFetching, () => {
    props.fetchDomOverview(loan_id);
    props.fetchDomRecords(loan_id);
    props.fetchOverview(loan_id);
    if (!accountData) {
      props.fetch_account();
    }
  });

  const operationsDisabled = accountData?.status?.passport === false;
  return (
    <>
      {overview && domOverview && domRecords ? (
        <>
          <CompanyDepthOfMarketToolbar
            overview={overview}
            dom={domOverview}
            operationsDisabled={operationsDisabled}
          />
          <CompanyDepthOfMarketPriceHistoryBlock key={loan_id} loan_id={loan_id} />
          <CompanyDepthOfMarketTable
            loan_id={loan_id}
            sell_enabled={domOverview.sell_enabled === true}
            records={domRecords}
            operationsDisabled={operationsDisabled}
          />
        </>
      ) : (
        // An answer without data counts as loaded, but there is nothing to show.
        <Loaded load={load.state === 'loaded' ? { ...load, state: 'failed' } : load}>{null}</Loaded>
      )}
      {/* A new one for each loan closes the order for the one before. */}
      <LoanContractExchangeModal key={loan_id} />
    </>
  );
}

/** The secondary market of a loan: its price, its order book, and the way to trade it. */
export const CompanyDepthOfMarketTab = connectFunctionalComponent(DepthOfMarket, options);
