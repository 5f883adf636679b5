/*
 * Shows two sets of chart tabs on one page: a switch in the header picks the set, and a row of
 * buttons below picks a chart in it. Both choices go through useRouteTab, which ties them to the
 * screen's route. The inner choice depends on the outer one, so the page is worked out first and
 * its tabs after it.
 */
import { BlankPage } from '#/components/pages/BlankPage/BlankPage';
import { PageHeader } from '#/components/pages/PageHeader/PageHeader';
import { TabContainer } from '#/components/pages/TabManager/TabContainer';
import { TabManager } from '#/components/pages/TabManager/TabManager';
import { useRouteTab } from '#/components/pages/TabManager/useRouteTab';
import type { ScreenProps } from '#/routing/navigate';

import { StatisticsOverviewTab } from '../PlatformStatistics/StatisticsOverviewTab';
import { StatisticsPortfolioTab } from '../PlatformStatistics/StatisticsPortfolioTab';
import { StatisticsProfitTab } from '../PlatformStatistics/StatisticsProfitTab';
import { StatisticsRiskTab } from '../PlatformStatistics/StatisticsRiskTab';
import { StatisticsVintageTab } from '../PlatformStatistics/StatisticsVintageTab';
import { PortfolioDistributionTab } from '../PortfolioStructure/PortfolioDistributionTab';
import { PortfolioDiversificationTab } from '../PortfolioStructure/PortfolioDiversificationTab';
import { PortfolioRiskTab } from '../PortfolioStructure/PortfolioRiskTab';
import { PortfolioStatusTab } from '../PortfolioStructure/PortfolioStatusTab';
import { PortfolioStructureTab } from '../PortfolioStructure/PortfolioStructureTab';

import { PortfolioBalanceTab } from './PortfolioBalanceTab';
import { PortfolioExpectedIncomeTab } from './PortfolioExpectedIncomeTab';
import { PortfolioIncomeTab } from './PortfolioIncomeTab';
import { PortfolioNplTab } from './PortfolioNplTab';
import { PortfolioProfitTab } from './PortfolioProfitTab';

/**
 * The order here is the order of the buttons. The ids are handed to useRouteTab as the possible
 * tabs, so renaming one affects any route that names it.
 */
const PORTFOLIO_TABS = [
  { id: 'yield', title: 'Доходность', component: PortfolioProfitTab },
  { id: 'balance', title: 'Баланс', component: PortfolioBalanceTab },
  { id: 'structure', title: 'Структура', component: PortfolioStructureTab },
  { id: 'status', title: 'Статус', component: PortfolioStatusTab },
  { id: 'income', title: 'Поступления', component: PortfolioIncomeTab },
  { id: 'expected-income', title: 'Календарь', component: PortfolioExpectedIncomeTab },
  { id: 'npl', title: 'NPL', component: PortfolioNplTab },
  { id: 'risk', title: 'Риск', component: PortfolioRiskTab },
  { id: 'distribution', title: 'Сбалансированность', component: PortfolioDistributionTab },
  { id: 'diversification', title: 'Диверсификация', component: PortfolioDiversificationTab },
];

/**
 * Ids need to be unique only within a set: "risk" is in both, with a different chart behind it.
 */
const STATISTICS_TABS = [
  { id: 'portfolio', title: 'Все выдачи', component: StatisticsPortfolioTab },
  { id: 'revenue', title: 'Доходность', component: StatisticsProfitTab },
  { id: 'risk', title: 'Риск', component: StatisticsRiskTab },
  { id: 'vintage', title: 'Винтажи', component: StatisticsVintageTab },
  { id: 'statistics', title: 'Статистика', component: StatisticsOverviewTab },
];

/** The charts of the investor's own portfolio, and those of the whole platform. */
const PAGES = { analytics: PORTFOLIO_TABS, statistics: STATISTICS_TABS };

/**
 * Typed by the portfolio's tabs, so the entries of the other set must keep the same shape.
 */
const idsOf = (tabs: typeof PORTFOLIO_TABS) => tabs.map(({ id }) => id);

/** What the investor's money has done, and how the platform is doing. */
export function AnalyticsScreen(screen: ScreenProps<'analytics'>) {
  // The keys of PAGES are the possible pages, "analytics" first. The ids of the two containers in
  // the header repeat them by hand, so a new page has to be added in both places.
  const pages = useRouteTab(screen, Object.keys(PAGES), { param: 'page_id' });
  // The cast relies on the hook giving back one of the ids it was offered. With another, the
  // lookup in PAGES would give undefined and the next line would throw.
  const page = pages.activeTabId as keyof typeof PAGES;
  // Runs on each render for the current page only, with that page's ids. For "statistics" these
  // are portfolio, revenue, risk, vintage and statistics.
  const tabs = useRouteTab(screen, idsOf(PAGES[page]), { item: page });
  // The outer manager draws no content, just the switch inside the title. The inner one is keyed
  // by the page, so a change of page mounts a new manager and no state of the old tabs is carried
  // over, not even for "risk", which both sets have.
  return (
    <BlankPage
      white
      withoutScroll
      header={
        <PageHeader
          title={
            <TabManager {...pages} noContent white>
              <TabContainer id="analytics" title="Аналитика портфеля" />
              <TabContainer id="statistics" title="Статистика платформы" />
            </TabManager>
          }
          margin
        />
      }
    >
      <TabManager key={page} {...tabs} itemsType="button" white>
        {PAGES[page].map((tab) => (
          <TabContainer key={tab.id} {...tab} />
        ))}
      </TabManager>
    </BlankPage>
  );
}
