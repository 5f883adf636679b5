import { apiGetAccountFeatures, apiGetAccountGtmEvents, apiGetAccountGtmGroups } from '#/api/app';
import { apiAccountAlerts, type AccountAlert } from '#/api/home';
import { apiAccountManager } from '#/api/support';
import { storeChannel } from '#/platform/appBuild';

import { simpleApiHandler, type StoreState } from '../framework';

import { PREFIX } from './infoHandler';

/** Whom the investor can turn to. */
export const managerHandler = simpleApiHandler(PREFIX, 'manager', apiAccountManager);

export const getManager = managerHandler.selector;

const NO_ALERTS: readonly AccountAlert[] = [];

/** What the investor is told on the home screen. */
export const alertsHandler = simpleApiHandler(
  PREFIX,
  'alerts',
  () => apiAccountAlerts(storeChannel()),
  { selectResult: ({ alerts }) => alerts, getInitialData: () => NO_ALERTS },
);

/** A refused request leaves none. */
export const getAccountAlerts = (state: StoreState) => alertsHandler.selector(state) ?? NO_ALERTS;

/** What the server switches on for this account. */
export const accountFeaturesHandler = simpleApiHandler(PREFIX, 'features', apiGetAccountFeatures);

export const accountGtmGroupsHandler = simpleApiHandler(
  PREFIX,
  'gtm_groups',
  apiGetAccountGtmGroups,
);

export const accountGtmEventsHandler = simpleApiHandler(
  PREFIX,
  'gtm_events',
  apiGetAccountGtmEvents,
);
