import { apiGetPublicAppVersion } from '../../api/app';
import { appVersion, storeChannel } from '../../platform/appBuild';
import { os } from '../../platform/os';
import { settings } from '../../settings';
import { simpleApiHandler, type StoreState } from '../framework';

import { AppVersionValidationResult, parseVersion, validateAppVersion } from './versions';

export const PREFIX = 'app_version';

export const appVersionHandler = simpleApiHandler(
  PREFIX,
  'app_version',
  () => apiGetPublicAppVersion(storeChannel()),
  undefined,
  undefined,
  { errorHandler: { allowFeedback: false } },
);

export const getCurrentAppVersionRaw = appVersion;

export const getCurrentAppVersion = () => parseVersion(getCurrentAppVersionRaw());

/** The app's page in the store of the phone's system, where there is one. */
export const getStoreUrl = () =>
  (os() === 'android' ? settings.playStoreUrl : settings.appStoreUrl) || undefined;

/** The running version was found too old: nothing but its screen may be shown any more. */
export function isAppVersionUnsupported(state: StoreState): boolean {
  // What was found before a global reset still holds.
  const info = appVersionHandler.selector(appVersionHandler.showLast(state));
  try {
    const status = validateAppVersion(getCurrentAppVersionRaw(), info);
    return status === AppVersionValidationResult.NotSupported;
  } catch {
    return false;
  }
}
