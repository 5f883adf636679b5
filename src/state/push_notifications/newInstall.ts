import { isFirstRun } from '#/platform/installMark';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { call, change, type Step } from '../framework';

/**
 * Forgets what was noted about notifications before the app was deleted and installed anew. iPhones keep these notes, but
 * not the permission. So the app would say that notifications are on, and wouldn't offer them again.
 */
export function* forgetLastInstall(): Step {
  if (yield* call(isFirstRun)) {
    yield* change((state) => {
      const accounts = Object.entries(sharedSettingsHandler.selector(state).personal ?? {});
      const forgotten = { device_token_registered: false, push_notifications_recommended: false };
      return sharedSettingsHandler.update({
        push_notification_token: undefined,
        personal: Object.fromEntries(
          accounts.map(([id, settings]) => [id, { ...settings, ...forgotten }]),
        ),
      });
    });
  }
}
