import { connectRemoteCardsList } from '#/components/lists/CardsList/connectRemoteCardsList';
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { connectFunctionalComponent, type ConnectOptions } from '#/state/framework';
import { portfolioAnalyticsHandler, portfolioContractsHandler } from '#/state/portfolio';

import { PortfolioContractCardList } from './PortfolioContractCardList';

export const PortfolioContractsTab = connectRemoteCardsList(
  PortfolioContractCardList,
  portfolioContractsHandler,
);

const options = {
  // Loaded here in advance for the analytics screen, which is often opened next.
  fetch: { portfolioAnalyticsHandler },
} satisfies ConnectOptions;

/** The list of all loans that the investor has a part in. */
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
