import { untilInitialized } from '../app/appState';
import { APP_INITIALIZED } from '../app/commonActions';
import { assembleDuck, call, createType, delay, onEvery, put, type Step } from '../framework';
import { RESET_ACCOUNT } from '../framework/store/accountReset';

import { notificationsModalHandler, PREFIX } from './offer';
import { preparePresentation } from './presentation';
import { responseHandlers } from './response';
import { followPushes } from './subscription';

export { notificationsModalHandler, PREFIX } from './offer';
export { setNotificationsBadgeCount } from './presentation';
export {
  handleRespondedNotification,
  NOTIFICATION_FOLLOWED,
  markPushNotificationHandled,
  PushNotificationActionType,
  pushNotificationStateHandler,
  type PushNotificationPayload,
} from './response';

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
  // The open offer was for the investor who has left. A tapped notification stays: it may be why they sign in again.
  onEvery(RESET_ACCOUNT, () => put(notificationsModalHandler.close())),
);

export const { reducer } = duck;

export function* rootSaga(): Step {
  yield* duck.rootSaga();
  // `preparePresentation` loads the phone's package for notifications. The pause lets the first screen be drawn before.
  yield* untilInitialized();
  yield* delay(0);
  yield* call(preparePresentation);
}
