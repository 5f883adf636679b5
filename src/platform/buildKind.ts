import Constants, { ExecutionEnvironment } from 'expo-constants';

import { settings } from '#/settings';

export const isProduction = () => settings.environment === 'production';

export const isStage = () => settings.environment === 'stage';

/** The app's script runs inside an app for developers, not in one of its own. */
export const isDevelopmentClient = () =>
  Constants.executionEnvironment === ExecutionEnvironment.StoreClient;

/** Whether this build tells the web analytics anything. */
export const isAnalyticsEnabled = () =>
  !isDevelopmentClient() &&
  (isProduction() || isStage()) &&
  Boolean(settings.analyticsCounterId && settings.analyticsScriptAddress);
