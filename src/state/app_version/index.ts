import { log } from '#/log';
import { isAtHome } from '#/routing/navigate';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import {
  assembleDuck,
  call,
  fetchAndSelectHandler,
  modalHandler,
  put,
  select,
  type Step,
} from '../framework';

import { appVersionHandler, getCurrentAppVersionRaw, PREFIX } from './appVersionHandler';
import { AppVersionValidationResult, validateAppVersion } from './versions';

export {
  appVersionHandler,
  getCurrentAppVersion,
  getCurrentAppVersionRaw,
  getStoreUrl,
  PREFIX,
} from './appVersionHandler';
export {
  AppVersionValidationResult,
  compareVersion,
  parseVersion,
  validateAppVersion,
} from './versions';

/** The reminder that the running version soon won't be served any more. */
export const appVersionDeprecatingModal = modalHandler(PREFIX, 'app_version_deprecating_reminder');

const DAY = 86_400_000;
const REMINDER_PAUSE = 4 * DAY;

function* isDeprecating(): Step<boolean> {
  try {
    const info = yield* fetchAndSelectHandler(appVersionHandler);
    const status = validateAppVersion(getCurrentAppVersionRaw(), info);
    return status === AppVersionValidationResult.Deprecating;
  } catch (error) {
    log.warning('[app_version] Can not tell whether the version is deprecating', error);
    return false;
  }
}

/** Reminds of an update, at most once in four days on one phone. */
export function* handleDeprecatedModal(): Step {
  if (!(yield* isDeprecating()) || !(yield* call(isAtHome))) {
    return;
  }
  const { deprecating_reminder_seen_date: seen = '' } = yield* select(
    sharedSettingsHandler.selector,
  );
  const now = new Date();
  // If the date is missing or can't be read, the comparison is false, and the investor is reminded.
  if (now.getTime() - Date.parse(seen) < REMINDER_PAUSE) {
    return;
  }
  yield* put(appVersionDeprecatingModal.open());
  yield* put(sharedSettingsHandler.update({ deprecating_reminder_seen_date: now.toISOString() }));
}

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  appVersionHandler,
  appVersionDeprecatingModal,
]);
