import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useRouteTab } from '#/components/pages/TabManager/useRouteTab';
import type { ScreenProps } from '#/navigation/navigate';

import { LoanRequestsTab } from './LoanRequestsTab';

const TABS = ['requests'];

/** The market, where investors lend money to companies. */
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
    </TabManager>
  </BlankPage>
);
