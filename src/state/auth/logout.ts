import { log } from '#/log';
import { setCrashReportUser } from '#/platform/crashReports';
import { safe } from '#/utils/safe';

import { getAccountId, infoHandler, savePersonalSettings } from '../account';
import {
  changeNow,
  clearGlobalFetchStates,
  createType,
  onEvery,
  resetAccount,
  select,
  type Step,
} from '../framework';
// Not from the whole module, some of whose forms ask for a code by SMS, and so need a signed-in investor.
import { profilePushNotificationsRevoke } from '../profile/pushWithdrawal';

import { getTokenData, PREFIX, tokenHandler } from './tokenHandler';

export const LOGOUT_ACTION = createType(PREFIX, 'LOGOUT');

/** Signs the investor out. Every module that keeps something of theirs listens for this action and clears it. */
export const logout = () => ({ type: LOGOUT_ACTION });

/**
 * Changes everything at once, without waiting. When a link signs somebody in, it stores their tokens right after the
 * sign-out, and these must stay.
 */
function* logoutSaga(): Step {
  safe(() => setCrashReportUser(undefined));
  const { access, refresh } = yield* select(getTokenData);
  yield* changeNow(tokenHandler.update());
  log.debug('[Auth]::logout - drop cache');
  const isOfNobody = !access && !refresh;
  yield* changeNow(profilePushNotificationsRevoke.submit({ isOfNobody }));

  // If no account was loaded, there are no data to clear. The screens would only load again, and be refused.
  if (yield* select(getAccountId)) {
    yield* savePersonalSettings({ device_token_registered: false });
    yield* changeNow(infoHandler.update());
    yield* changeNow(clearGlobalFetchStates());
  }
  if (!isOfNobody) {
    yield* changeNow(resetAccount());
  }
}

export const onLogout = onEvery(LOGOUT_ACTION, logoutSaga);
