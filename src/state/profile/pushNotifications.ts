import type { ApiResponse } from '#/api/client/request';
import {
  apiNotificationsEdit,
  apiProfileNotificationsAddPushDevice,
  apiProfileNotificationsRemovePushDevice,
  apiProfileNotificationsUpdatePushDevice,
  type PushDevice,
} from '#/api/profile';
import { log } from '#/log';
import { deviceName } from '#/platform/device';

import { savePersonalSettings, sharedSettingsHandler, type SharedSettings } from '../account';
import {
  addToastSuccess,
  call,
  change,
  FormSubmitError,
  put,
  select,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

import { infoHandler, PREFIX } from './infoHandler';
import { requestPushNotificationsDeviceToken } from './pushToken';

type Answer = ApiResponse | undefined;

/** The values of the switch for notifications. If they name a device, it is registered first. */
type PushSwitch = { push_enabled: boolean } & Partial<PushDevice>;

const getRegisteredToken = (state: StoreState) =>
  sharedSettingsHandler.selector(state).push_notification_token;

function* obtainToken(): Step<string> {
  const registered = yield* select(getRegisteredToken);
  if (registered) {
    return registered;
  }
  const result = yield* call(requestPushNotificationsDeviceToken);
  if (!result.success) {
    const { error, isForbidden } = result;
    throw new FormSubmitError(`Can not read device token: ${error}`, result, isForbidden);
  }
  return result.device_token;
}

function* addDevice(values: PushSwitch): Step<PushSwitch> {
  return values.push_enabled
    ? { ...values, device_token: yield* obtainToken(), device_name: deviceName() }
    : values;
}

const isAccepted = ({ status, error }: ApiResponse) => status === 'OK' && !error;

function* switchPush({ push_enabled, device_token, device_name }: PushSwitch): Step<Answer> {
  if (device_token && device_name !== undefined) {
    const added = yield* call(apiProfileNotificationsAddPushDevice, { device_token, device_name });
    if (!added || !isAccepted(added)) {
      return added;
    }
  }
  return yield* call(apiNotificationsEdit, { push_enabled });
}

/** Remembers where the platform now sends this account's notifications. */
function* rememberToken(push_notification_token: string): Step {
  yield* put(sharedSettingsHandler.update({ push_notification_token }));
  yield* savePersonalSettings({ device_token_registered: true });
}

export const profilePushNotificationsHandler = simpleFormHandler(
  PREFIX,
  'notifications_push',
  switchPush,
  {
    onBeforeSubmit: addDevice,
    apiStatusValidor: isAccepted,
    *onSuccess(_, { push_enabled, device_token }: PushSwitch): Step {
      if (device_token) {
        yield* rememberToken(device_token);
      }
      // The switch must be right even if the profile can't be loaded again.
      yield* infoHandler.updateShownSaga({ push_notifications_enabled: push_enabled });
      yield* put(addToastSuccess(`Push-уведомления ${push_enabled ? 'включены' : 'отключены'}.`));
    },
    onSuccessUpdate: [infoHandler],
    onFailureUpdate: 'afterLostAnswer',
    hasErrorToast: true,
    title: 'Push-уведомления',
  },
);

export const togglePushNotifications = (push_enabled: boolean) =>
  profilePushNotificationsHandler.submit({ push_enabled });

type TokenChange = { last_token?: string; device_token: string };

/** Tells the platform that this phone has a new push token. */
export const profilePushNotificationsUpdateToken = simpleFormHandler(
  PREFIX,
  'notifications_update_push_token',
  apiProfileNotificationsUpdatePushDevice,
  {
    *apiConvertValues({ last_token, device_token }: TokenChange) {
      const registered = yield* select(getRegisteredToken);
      return {
        last_token: last_token ?? registered ?? '',
        device_token,
        device_name: deviceName(),
      };
    },
    onSuccess: (_, { device_token }) => rememberToken(device_token),
  },
);

type Personal = NonNullable<SharedSettings['personal']>;

/** The ids of the accounts on this phone that get notifications. */
const listRegistered = (state: StoreState) =>
  Object.entries(sharedSettingsHandler.selector(state).personal ?? {}).flatMap(([id, settings]) =>
    settings.device_token_registered ? [id] : [],
  );

const markRegistered = (accountIds: readonly string[], device_token_registered: boolean) =>
  change((state) => {
    const { personal } = sharedSettingsHandler.selector(state);
    const marked: Personal = Object.fromEntries(
      accountIds.map((id) => [id, { ...personal?.[id], device_token_registered }]),
    );
    return sharedSettingsHandler.update({ personal: { ...personal, ...marked } });
  });

/**
 * Stops the notifications of all accounts to this phone, because they share its token. The accounts are marked before the
 * request is sent: whoever signs in and registers the phone while the answer is awaited stays registered.
 */
function* revokeDevice(): Step<Answer> {
  const device_token = yield* select(getRegisteredToken);
  if (!device_token) {
    return { status: 'OK' };
  }
  const accountIds = yield* select(listRegistered);
  yield* markRegistered(accountIds, false);
  try {
    const answer = yield* call(apiProfileNotificationsRemovePushDevice, { device_token });
    if (answer?.status !== 'OK') {
      yield* markRegistered(accountIds, true);
    }
    return answer;
  } catch (error) {
    log.warning('TokenRevokeFailed', error);
    return { status: 'OK' };
  }
}

/** Forgets the phone's push token, unless an account has been registered with it since. */
const forgetToken = () =>
  change((state) =>
    getRegisteredToken(state) && listRegistered(state).length === 0
      ? sharedSettingsHandler.update({ push_notification_token: undefined })
      : undefined,
  );

/** Stops notifications to this phone. A sign-out starts this and doesn't wait for it. */
export const profilePushNotificationsRevoke = simpleFormHandler(
  PREFIX,
  'notifications_push_revoke',
  revokeDevice,
  { onSuccess: forgetToken },
);
