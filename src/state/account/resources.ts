import { apiGetAccountFeatures, apiGetAccountGtmEvents, apiGetAccountGtmGroups } from '#/api/app';
import { apiAccountAlerts, type AccountAlert } from '#/api/home';
import { apiAccountManager } from '#/api/support';
import { storeChannel } from '#/platform/appBuild';

import { simpleApiHandler, type StoreState } from '../framework';

import { PREFIX } from './infoHandler';

/** The manager to whom the investor can turn. */
export const managerHandler = simpleApiHandler(PREFIX, 'manager', apiAccountManager);

export const getManager = managerHandler.selector;

const NO_ALERTS: readonly AccountAlert[] = [];

/** The alerts on the home screen. */
export const alertsHandler = simpleApiHandler(
  PREFIX,
  'alerts',
  () => apiAccountAlerts(storeChannel()),
  { selectResult: ({ alerts }) => alerts, getInitialData: () => NO_ALERTS },
);

/** The alerts on the home screen. The list is empty if the platform has refused to give them. */
export const getAccountAlerts = (state: StoreState) => alertsHandler.selector(state) ?? NO_ALERTS;

/** For what the app loads in the background: without it, nothing is missing that an investor would look for. */
const UNSEEN = { errorHandler: { allowFeedback: false } };

/** The features that the platform has switched on for this account. */
export const accountFeaturesHandler = simpleApiHandler(
  PREFIX,
  'features',
  apiGetAccountFeatures,
  UNSEEN,
);

export const accountGtmGroupsHandler = simpleApiHandler(
  PREFIX,
  'gtm_groups',
  apiGetAccountGtmGroups,
  { ...UNSEEN, outlivesOperations: true },
);

export const accountGtmEventsHandler = simpleApiHandler(
  PREFIX,
  'gtm_events',
  apiGetAccountGtmEvents,
  { ...UNSEEN, outlivesOperations: true },
);
