import {
  apiAutoinvestInfo,
  apiAutoinvestSettings,
  apiGetAutoInvestStrategiesInfo,
  type AutoInvestRatingsGroup,
} from '#/api/autoinvest';

import { simpleApiHandler, type StoreState } from '../framework';

export const PREFIX = 'autoinvest';

const NO_GROUPS: readonly AutoInvestRatingsGroup[] = [];

/** What loans of each rating yield, and how much of them is lost. */
export const autoInvestInfoHandler = simpleApiHandler(PREFIX, 'info', apiAutoinvestInfo, {
  selectResult: ({ groups }) => groups,
  getInitialData: () => NO_GROUPS,
});

export const autoInvestSettingsHandler = simpleApiHandler(
  PREFIX,
  'settings',
  apiAutoinvestSettings,
);

/** The ready-made strategies. */
export const autoInvestStrategiesInfoHandler = simpleApiHandler(
  PREFIX,
  'strategies_info',
  apiGetAutoInvestStrategiesInfo,
);

export const fetchAutoinvestInfo = autoInvestInfoHandler.fetch;
export const fetchAutoinvestSettings = autoInvestSettingsHandler.fetch;

export const getAutoinvestInfo = (state: StoreState) =>
  autoInvestInfoHandler.selector(state) ?? NO_GROUPS;

/** The saved values, with which every form of the settings begins. */
export const getAutoinvestSettings = (state: StoreState) =>
  autoInvestSettingsHandler.selector(state)?.values;

export const isAutoinvestEnabled = (state: StoreState) =>
  autoInvestSettingsHandler.selector(state)?.enabled;
