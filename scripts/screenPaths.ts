import type { Page } from 'playwright-core';

import type { StackName, TabName } from '../src/navigation/routes';

/** A loan in the first investor's portfolio whose new terms can still be refused. */
const LOAN = 'loan_id=30005';

const tabs = (...names: string[]) => names.map((name) => `tab_id=${name}`);

/** The parameters with which each route is drawn, once for each text. */
const QUERIES: Record<Exclude<StackName, 'main'> | TabName, string[]> = {
  home: [''],
  market: tabs('requests', 'market-requests', 'my-requests'),
  portfolio: [''],
  analytics: [
    ...tabs('yield', 'balance', 'structure', 'status', 'income', 'expected-income', 'npl'),
    ...tabs('risk', 'distribution', 'diversification'),
    ...tabs('portfolio', 'revenue', 'risk', 'vintage', 'statistics').map(
      (tab) => `page_id=statistics&${tab}`,
    ),
  ],
  chat: [''],
  stories: ['story_id=1'],
  'tests-welcome': [''],
  'tests-welcome-page': [''],
  company: tabs('about', 'analytics', 'loans', 'dom', 'events').map((tab) => `${LOAN}&${tab}`),
  'company-investing': [LOAN],
  jivo: [''],
  faq: [''],
  autoinvest: tabs('strategies', 'settings', 'ratings', 'calculator', 'faq'),
  'autoinvest-strategies': [''],
  'autoinvest-calculator-strategies': [''],
  'tariff-description': ['tariff=20'],
  documents: [''],
  references: [''],
  bonuses: [''],
  'bonuses-tabs': tabs('bonuses', 'friends'),
  'notifications-settings': [''],
  security: [''],
  'autoinvestment-pro': [''],
  'credentials-settings': [''],
  withdraw: [''],
  'add-funds': [''],
  'all-loan-requests': [''],
  'all-waiting-requests': [''],
  qualification: [''],
  'market-loan-exchange': [''],
  profile: [''],
  'profile-tariffs': [''],
  'profile-credentials': [''],
  'profile-friends': [''],
  'appearance-settings': [''],
  'personal-manager': [''],
  accounts: [''],
  integrations: [''],
  'portfolio-batch-sell': [''],
  news: ['newsId=57'],
  'cancel-restruct': [LOAN],
  debug: [''],
  'extra/frost-lottery': [''],
  // This is a window, which stays open over the screens that come after it.
  'featured-notifications': [''],
};

/** The path of every screen that a signed-in investor can open, with its parameters. */
export const SCREEN_PATHS = Object.entries(QUERIES).flatMap(([route, queries]) =>
  queries.map((query) => (query ? `${route}?${query}` : route)),
);

/** Opens a screen as a tapped notification does. */
export const openPath = (page: Page, path: string) =>
  page.evaluate((target) => {
    location.hash = `push=${target}`;
  }, path);
