import { log } from '#/log';
import { readPushToken } from '#/platform/notifications';

import { sharedSettingsHandler } from '../account/sharedSettingsHandler';
import { call, put, select, type Step } from '../framework';
import { profilePushNotificationsUpdateToken } from '../profile';

/** Tells the platform if this phone has got a new push token, because notifications to the old one no longer arrive. */
export function* trackToken(): Step {
  try {
    const token = yield* call(readPushToken);
    if (!token) {
      log.warning('[push-notifications] No push token available');
      return;
    }
    const { push_notification_token: registered } = yield* select(sharedSettingsHandler.selector);
    if (registered && registered !== token) {
      log.info('[push-notifications] Token received and updated');
      const change = { last_token: registered, device_token: token };
      yield* put(profilePushNotificationsUpdateToken.submit(change));
    }
  } catch (error) {
    log.warning('[push-notifications] Can not track token changes');
    log.error('[push-notifications]', error);
  }
}
