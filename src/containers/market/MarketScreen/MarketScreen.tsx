import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useRouteTab } from '#/components/pages/TabManager/useRouteTab';
import type { ScreenProps } from '#/routing/navigate';

import { MarketRequestsTab } from '../MarketRequests/MarketRequestsTab';
import { MarketMyRequestsTab } from '../MyRequests/MarketMyRequestsTab';

import { LoanRequestsTab } from './LoanRequestsTab';

const TABS = ['requests', 'market-requests', 'my-requests'];

/** The market, where investors lend money to companies, and trade loans with each other. */
export const MarketScreen = (screen: ScreenProps<'market'>) => (
  <BlankPage white withoutScroll header={<PageHeader title="Рынок" margin />}>
    <TabManager {...useRouteTab(screen, TABS)} itemsType="button" white>
      <TabContainer
        id="requests"
        title="Первичный рынок"
        component={LoanRequestsTab}
        withoutScroll
        removePadding
      />
      <TabContainer
        id="market-requests"
        title="Вторичный рынок"
        component={MarketRequestsTab}
        withoutScroll
        removePadding
      />
      <TabContainer
        id="my-requests"
        title="Мои заявки"
        component={MarketMyRequestsTab}
        withoutScroll
        removePadding
      />
    </TabManager>
  </BlankPage>
);
