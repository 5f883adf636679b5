import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useRouteTab } from '#/components/pages/TabManager/useRouteTab';
import type { ScreenProps } from '#/navigation/navigate';

import { PortfolioBalanceTab } from './PortfolioBalanceTab';
import { PortfolioExpectedIncomeTab } from './PortfolioExpectedIncomeTab';
import { PortfolioIncomeTab } from './PortfolioIncomeTab';
import { PortfolioNplTab } from './PortfolioNplTab';
import { PortfolioProfitTab } from './PortfolioProfitTab';

const TABS = ['yield', 'balance', 'income', 'expected-income', 'npl'];

/** The charts of the investor's own portfolio. */
const AnalyticsTabs = (screen: ScreenProps<'analytics'>) => (
  <TabManager {...useRouteTab(screen, TABS)} itemsType="button" white>
    <TabContainer id="yield" title="Доходность" component={PortfolioProfitTab} />
    <TabContainer id="balance" title="Баланс" component={PortfolioBalanceTab} />
    <TabContainer id="income" title="Поступления" component={PortfolioIncomeTab} />
    <TabContainer id="expected-income" title="Календарь" component={PortfolioExpectedIncomeTab} />
    <TabContainer id="npl" title="NPL" component={PortfolioNplTab} />
  </TabManager>
);

const PAGES = ['analytics'];

/** What the investor's money has done. */
export const AnalyticsScreen = (screen: ScreenProps<'analytics'>) => (
  <BlankPage
    white
    withoutScroll
    header={
      <PageHeader
        title={
          <TabManager {...useRouteTab(screen, PAGES, { param: 'page_id' })} noContent white>
            <TabContainer id="analytics" title="Аналитика портфеля" />
          </TabManager>
        }
        margin
      />
    }
  >
    <AnalyticsTabs {...screen} />
  </BlankPage>
);
