import { apiGetPublicAppVersion } from '#/api/app';
import { appVersion, storeChannel } from '#/platform/appBuild';
import { os } from '#/platform/os';
import { settings } from '#/settings';

import { simpleApiHandler } from '../framework';

import { parseVersion } from './versions';

export const PREFIX = 'app_version';

export const appVersionHandler = simpleApiHandler(
  PREFIX,
  'app_version',
  () => apiGetPublicAppVersion(storeChannel()),
  { errorHandler: { allowFeedback: false } },
);

export const getCurrentAppVersionRaw = appVersion;

export const getCurrentAppVersion = () => parseVersion(getCurrentAppVersionRaw());

/** The address of the app's page in the phone's store, if the build's settings name one. */
export const getStoreUrl = () =>
  (os() === 'android' ? settings.playStoreUrl : settings.appStoreUrl) || undefined;
