import { assembleDuck } from '../framework';

import { profileEmailEditModalHandler } from './emailForm';
import { infoHandler } from './infoHandler';
import { PREFIX } from './prefix';
import {
  profilePushNotificationsHandler,
  profilePushNotificationsRevoke,
  profilePushNotificationsUpdateToken,
} from './pushNotifications';

export { profileEmailEditModalHandler } from './emailForm';
export { infoHandler } from './infoHandler';
export { PREFIX } from './prefix';
export {
  profilePushNotificationsHandler,
  profilePushNotificationsRevoke,
  profilePushNotificationsUpdateToken,
  togglePushNotifications,
} from './pushNotifications';
export { requestPushNotificationsDeviceToken, type PushTokenResult } from './pushToken';

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  infoHandler,
  profileEmailEditModalHandler,
  profilePushNotificationsHandler,
  profilePushNotificationsUpdateToken,
  profilePushNotificationsRevoke,
]);
