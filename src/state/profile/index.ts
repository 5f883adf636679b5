import { apiEmailEdit } from '#/api/profile';
import { apiProfileFaqList } from '#/api/support';
import { required, requireEmail } from '#/utils/validators';

import { infoHandler as accountInfoHandler } from '../account';
import {
  assembleDuck,
  asUnasked,
  modalFormHandler,
  put,
  select,
  simpleApiHandler,
  type Step,
} from '../framework';

import {
  leaveBankFieldHandler,
  onDetailsLoaded,
  profileCredentialsHandler,
  selectBankHandler,
} from './bankDetails';
import { infoHandler, PREFIX, profileTariffsHandler } from './infoHandler';
import {
  notificationsChoiceHandler,
  onProfileLoaded,
  profileNotificationsHandler,
} from './notificationSettings';
import {
  profilePushNotificationsHandler,
  profilePushNotificationsUpdateToken,
} from './pushNotifications';
import { profilePushNotificationsRevoke, withdrawalWatchers } from './pushWithdrawal';
import { profilePasswordHandler, profileSecurityTwoFactorFormHandler } from './security';

export { leaveBankFieldHandler, profileCredentialsHandler, selectBankHandler } from './bankDetails';
export {
  getCredentials,
  getProfileInfo,
  infoHandler,
  PREFIX,
  profileTariffsHandler,
} from './infoHandler';
export {
  getNotificationsInitialValues,
  notificationsChoiceHandler,
  profileNotificationsHandler,
} from './notificationSettings';
export {
  profilePushNotificationsHandler,
  profilePushNotificationsUpdateToken,
  togglePushNotifications,
} from './pushNotifications';
export { profilePushNotificationsRevoke } from './pushWithdrawal';
export {
  isTwoFactorOn,
  profilePasswordHandler,
  profileSecurityTwoFactorFormHandler,
} from './security';
export { requestPushNotificationsDeviceToken, type PushTokenResult } from './pushToken';

/** Adds the new e-mail address to the account's data. Otherwise the investor would soon be asked for it again. */
function* tellAccount(_: unknown, { email }: { email: string }): Step {
  const isLoaded = Boolean(yield* select(accountInfoHandler.selector));
  yield* isLoaded
    ? accountInfoHandler.partialUpdateSaga({ email })
    : put(asUnasked(accountInfoHandler.fetchUpdate()));
}

/** The window that asks for an e-mail address if the account has none. */
export const profileEmailEditModalHandler = modalFormHandler(PREFIX, 'email_edit', apiEmailEdit, {
  validation: { v2: { email: [required(), requireEmail()] } },
  onSuccess: tellAccount,
  onSuccessUpdate: [infoHandler],
  title: 'E-mail',
});

/** All answers to frequent questions. */
export const profileFaqListHandler = simpleApiHandler(PREFIX, 'faq_list', () =>
  apiProfileFaqList(),
);

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [
    infoHandler,
    profileFaqListHandler,
    profileTariffsHandler,
    profileCredentialsHandler,
    selectBankHandler,
    leaveBankFieldHandler,
    profilePasswordHandler,
    profileSecurityTwoFactorFormHandler,
    profileEmailEditModalHandler,
    profileNotificationsHandler,
    notificationsChoiceHandler,
    profilePushNotificationsHandler,
    profilePushNotificationsUpdateToken,
    profilePushNotificationsRevoke,
  ],
  onProfileLoaded,
  onDetailsLoaded,
  ...withdrawalWatchers,
);
