import { assembleDuck } from '../framework';

import { profilePushNotificationsRevoke } from './pushNotifications';
import { PREFIX } from './prefix';

export { profilePushNotificationsRevoke } from './pushNotifications';
export { PREFIX } from './prefix';

export const { reducer, rootSaga } = assembleDuck(PREFIX, [profilePushNotificationsRevoke]);
