import { apiEmailEdit } from '#/api/profile';
import { required, requireEmail } from '#/utils/validators';

import { infoHandler as accountInfoHandler } from '../account';
import { assembleDuck, modalFormHandler, put, select, type Step } from '../framework';

import { infoHandler, PREFIX } from './infoHandler';
import {
  profilePushNotificationsHandler,
  profilePushNotificationsRevoke,
  profilePushNotificationsUpdateToken,
} from './pushNotifications';

export { infoHandler, PREFIX } from './infoHandler';
export {
  profilePushNotificationsHandler,
  profilePushNotificationsRevoke,
  profilePushNotificationsUpdateToken,
  togglePushNotifications,
} from './pushNotifications';
export { requestPushNotificationsDeviceToken, type PushTokenResult } from './pushToken';

/** Whoever has just given an address would else be asked for it again at the next authorization. */
function* tellAccount(_: unknown, { email }: { email: string }): Step {
  const isLoaded = Boolean(yield* select(accountInfoHandler.selector));
  yield* isLoaded
    ? accountInfoHandler.partialUpdateSaga({ email })
    : put(accountInfoHandler.fetchUpdate());
}

/** Asks for an e-mail address, which the account has none of. */
export const profileEmailEditModalHandler = modalFormHandler(PREFIX, 'email_edit', apiEmailEdit, {
  validation: { v2: { email: [required(), requireEmail()] } },
  onSuccess: tellAccount,
  onSuccessUpdate: [infoHandler],
});

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  infoHandler,
  profileEmailEditModalHandler,
  profilePushNotificationsHandler,
  profilePushNotificationsUpdateToken,
  profilePushNotificationsRevoke,
]);
