import { untilInitialized } from '../app/appState';
import { APP_INITIALIZED } from '../app/commonActions';
import {
  assembleDuck,
  call,
  createType,
  modalHandler,
  onEvery,
  put,
  type Step,
} from '../framework';
import { RESET_ACCOUNT } from '../framework/accountReset';

import { preparePresentation } from './presentation';
import { PREFIX, responseHandlers } from './response';
import { followPushes } from './subscription';

export { setNotificationsBadgeCount } from './presentation';
export {
  handleRespondedNotification,
  PREFIX,
  markPushNotificationHandled,
  PushNotificationActionType,
  pushNotificationStateHandler,
  type PushNotificationPayload,
} from './response';

/** The window that offers notifications. */
export const notificationsModalHandler = modalHandler(PREFIX, 'notifications_modal');

export const FEATURED_PUSH_NOTIFICATIONS_ENABLE = createType(
  PREFIX,
  'featured_push_notifications_enable',
);
export const FEATURED_PUSH_NOTIFICATIONS_CLOSE = createType(
  PREFIX,
  'featured_push_notifications_close',
);

export const featuredPushNotificationsEnable = () => ({ type: FEATURED_PUSH_NOTIFICATIONS_ENABLE });
export const featuredPushNotificationsClose = () => ({ type: FEATURED_PUSH_NOTIFICATIONS_CLOSE });

const duck = assembleDuck(
  PREFIX,
  [...responseHandlers, notificationsModalHandler],
  onEvery(APP_INITIALIZED, followPushes),
  // It was offered to the investor who has gone. What they tapped stays, as it may be why they have to sign in anew.
  onEvery(RESET_ACCOUNT, () => put(notificationsModalHandler.close())),
);

export const { reducer } = duck;

export function* rootSaga(): Step {
  yield* duck.rootSaga();
  // The phone's package isn't evaluated before there is something to see.
  yield* untilInitialized();
  yield* call(preparePresentation);
}
