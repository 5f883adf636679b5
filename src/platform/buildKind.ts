import Constants, { ExecutionEnvironment } from 'expo-constants';

import { settings } from '#/settings';

export const isProduction = () => settings.environment === 'production';

export const isStage = () => settings.environment === 'stage';

/** True if the app's script runs inside Expo Go, and not in a build of its own. */
export const isDevelopmentClient = () =>
  Constants.executionEnvironment === ExecutionEnvironment.StoreClient;

/** Whether this build reports to the web analytics. */
export const isAnalyticsEnabled = () =>
  !isDevelopmentClient() &&
  (isProduction() || isStage()) &&
  Boolean(settings.analyticsCounterId && settings.analyticsScriptAddress);
