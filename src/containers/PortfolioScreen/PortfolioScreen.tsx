/*
 * Shows the investor's contracts as the single tab of a page that doesn't scroll by itself. The
 * tab loads its own list through its handler, while the screen separately requests the analytics
 * and draws nothing from them.
 */
import { BlankPage } from '../../components/BlankPage/BlankPage';
import { connectRemoteCardsList } from '../../components/CardsList/connectRemoteCardsList';
import { PageHeader } from '../../components/PageHeader/PageHeader';
import { TabContainer } from '../../components/TabManager/TabContainer';
import { TabManager } from '../../components/TabManager/TabManager';
import { connectFunctionalComponent, type ConnectOptions } from '../../state/framework';
import { portfolioAnalyticsHandler, portfolioContractsHandler } from '../../state/portfolio';

import { PortfolioContractCardList } from './PortfolioContractCardList';

/**
 * Connected once, outside of any render: a component type created anew on each render would make
 * React remount the list and lose its state.
 */
export const PortfolioContractsTab = connectRemoteCardsList(
  PortfolioContractCardList,
  portfolioContractsHandler,
);

const options = {
  // For the analytics, which are often opened next.
  fetch: { portfolioAnalyticsHandler },
} satisfies ConnectOptions;

/** Everything that the investor has lent. */
export const PortfolioScreen = connectFunctionalComponent(
  () => (
    <BlankPage white withoutScroll header={<PageHeader title="Портфель" margin />}>
      <TabManager activeTabId="active" itemsType="button" white>
        <TabContainer
          id="active"
          title="Активы"
          component={PortfolioContractsTab}
          withoutScroll
          removePadding
        />
      </TabManager>
    </BlankPage>
  ),
  options,
);
