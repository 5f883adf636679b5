import type { ApiResponse } from '#/api/client/request';
import {
  apiNotificationsEdit,
  apiProfileNotificationsAddPushDevice,
  apiProfileNotificationsUpdatePushDevice,
  type PushDevice,
} from '#/api/profile';
import { deviceName } from '#/platform/device';

import {
  addToastSuccess,
  call,
  FormSubmitError,
  put,
  select,
  simpleFormHandler,
  type Step,
} from '../framework';

import { infoHandler, PREFIX } from './infoHandler';
import { getRegisteredToken, isAccepted, register, rememberToken } from './pushRegistration';
import { requestPushNotificationsDeviceToken } from './pushToken';

type Answer = ApiResponse | undefined;

/** The values of the switch for notifications. If they name a device, it is registered first. */
type PushSwitch = { push_enabled: boolean } & Partial<PushDevice>;

function* obtainToken(): Step<string> {
  const registered = yield* select(getRegisteredToken);
  const result = yield* call(requestPushNotificationsDeviceToken, registered);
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

function* switchPush({ push_enabled, device_token, device_name }: PushSwitch): Step<Answer> {
  if (device_token && device_name !== undefined) {
    const device = { device_token, device_name };
    const added = yield* register(apiProfileNotificationsAddPushDevice, device);
    if (!added || !isAccepted(added)) {
      return added;
    }
  }
  return yield* call(apiNotificationsEdit, { push_enabled });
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
  (device: PushDevice & { last_token: string }) =>
    register(apiProfileNotificationsUpdatePushDevice, device),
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
    isInBackground: true,
  },
);
