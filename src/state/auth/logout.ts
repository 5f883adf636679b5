import { log } from '#/log';
import { setCrashReportUser } from '#/platform/crashReports';
import { safe } from '#/utils/safe';

import { infoHandler, savePersonalSettings } from '../account';
import {
  changeNow,
  clearGlobalFetchStates,
  createType,
  onEvery,
  resetAccount,
  select,
  type Step,
} from '../framework';
import { profilePushNotificationsRevoke } from '../profile';

import { getTokenData, PREFIX, tokenHandler } from './tokenHandler';

export const LOGOUT_ACTION = createType(PREFIX, 'LOGOUT');

/** Signs the investor out; the modules that hold something of theirs answer it. */
export const logout = () => ({ type: LOGOUT_ACTION });

/** All in one go: whoever signs out to sign in as another stores the new tokens right after. */
function* logoutSaga(): Step {
  safe(() => setCrashReportUser(undefined));
  const { access, refresh } = yield* select(getTokenData);
  yield* changeNow(tokenHandler.update());
  log.debug('[Auth]::logout - drop cache');
  yield* changeNow(profilePushNotificationsRevoke.submit({}));

  const account = yield* select(infoHandler.selector);
  // Without an account there is nothing to empty, and the screens that ask again would only be refused again.
  if (account && account.id > 0) {
    yield* savePersonalSettings({ device_token_registered: false });
    yield* changeNow(infoHandler.update());
    yield* changeNow(clearGlobalFetchStates());
  }
  if (access || refresh) {
    yield* changeNow(resetAccount());
  }
}

export const onLogout = onEvery(LOGOUT_ACTION, logoutSaga);
