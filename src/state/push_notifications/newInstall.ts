import { isFirstRun } from '#/platform/installMark';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { call, change, put, select, type Step } from '../framework';
import { getPhoneTokens, listTokens } from '../profile/pushRegistration';
import { pushWithdrawalHandler } from '../profile/pushWithdrawal';

/**
 * Forgets what was noted about notifications before the app was deleted and installed anew. iPhones keep these notes, but
 * not the permission. So the app would say that notifications are on, and wouldn't offer them again.
 *
 * The phone also keeps its push token. The platform is therefore asked to forget it: otherwise, the next investor who
 * allows notifications on this phone would get those of the last one, too.
 */
export function* forgetLastInstall(): Step {
  if (yield* call(isFirstRun)) {
    const tokens = yield* select(getPhoneTokens);
    if (listTokens(tokens).length > 0) {
      yield* put(pushWithdrawalHandler.update(tokens));
    }
    yield* change((state) => {
      const accounts = Object.entries(sharedSettingsHandler.selector(state).personal ?? {});
      const forgotten = { device_token_registered: false, push_notifications_recommended: false };
      return sharedSettingsHandler.update({
        push_notification_token: undefined,
        possible_push_tokens: undefined,
        personal: Object.fromEntries(
          accounts.map(([id, settings]) => [id, { ...settings, ...forgotten }]),
        ),
      });
    });
  }
}
