import { apiProfileNotificationsRemovePushDevice } from '../../api/profile';
import { log } from '../../log';
import { sharedSettingsHandler } from '../account';
import { call, change, select, simpleFormHandler, type Step } from '../framework';

import { PREFIX } from './prefix';

type Answer = Awaited<ReturnType<typeof apiProfileNotificationsRemovePushDevice>>;

function* revokeDevice(): Step<Answer> {
  const { push_notification_token } = yield* select(sharedSettingsHandler.selector);
  if (!push_notification_token) {
    return { status: 'OK' };
  }
  try {
    return yield* call(apiProfileNotificationsRemovePushDevice, {
      device_token: push_notification_token,
    });
  } catch (error) {
    log.warning('TokenRevokeFailed', error);
    return { status: 'OK' };
  }
}

/** Ends this phone's notifications; whoever signs out can't wait for it. */
export const profilePushNotificationsRevoke = simpleFormHandler(
  PREFIX,
  'notifications_push_revoke',
  undefined,
  {
    apiMethod: revokeDevice,
    onSuccess: () =>
      change((state) =>
        sharedSettingsHandler.selector(state).push_notification_token
          ? sharedSettingsHandler.update({ push_notification_token: undefined })
          : undefined,
      ),
  },
);
