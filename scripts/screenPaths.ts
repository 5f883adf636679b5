import type { Page } from 'playwright-core';

import {
  STACK_ROUTES,
  TAB_ROUTES,
  type PlainRouteName,
  type StackName,
  type TabName,
} from '../src/routing/routes';

/** A loan in the first investor's portfolio whose new terms can still be refused. */
const LOAN = 'loan_id=30005';

const tabs = (...names: string[]) => names.map((name) => `tab_id=${name}`);

type Drawn = TabName | Exclude<StackName, 'main'>;

type Queries = Record<Exclude<Drawn, PlainRouteName>, string[]> & { [Name in Drawn]?: string[] };

/** The parameters with which a route is drawn, once for each text. One that isn't named here is drawn without any. */
const QUERIES: Queries = {
  market: tabs('requests', 'market-requests', 'my-requests'),
  analytics: [
    ...tabs('yield', 'balance', 'structure', 'status', 'income', 'expected-income', 'npl'),
    ...tabs('risk', 'distribution', 'diversification'),
    ...tabs('portfolio', 'revenue', 'risk', 'vintage', 'statistics').map(
      (tab) => `page_id=statistics&${tab}`,
    ),
  ],
  stories: ['story_id=1'],
  company: tabs('about', 'analytics', 'loans', 'dom', 'events').map((tab) => `${LOAN}&${tab}`),
  'company-investing': [LOAN],
  autoinvest: tabs('strategies', 'settings', 'ratings', 'calculator', 'faq'),
  'tariff-description': ['tariff=20'],
  'bonuses-tabs': tabs('bonuses', 'friends'),
  news: ['newsId=57'],
  'cancel-restruct': [LOAN],
};

/** A window, which stays open over the screens that come after it. */
const WINDOW = 'featured-notifications';

const { main: _, [WINDOW]: last, ...others } = STACK_ROUTES;
const ROUTES = Object.keys({ ...TAB_ROUTES, ...others, [WINDOW]: last }) as Drawn[];

/** The path of every screen that a signed-in investor can open, with its parameters. */
export const SCREEN_PATHS = ROUTES.flatMap(
  (route) => QUERIES[route]?.map((query) => `${route}?${query}`) ?? [route],
);

/** Opens a screen as a tapped notification does. */
export const openPath = (page: Page, path: string) =>
  page.evaluate((target) => {
    location.hash = `push=${target}`;
  }, path);
