import { apiPostAccountDeviceRegister } from '#/api/app';
import { log } from '#/log';
import { uuid } from '#/utils/uuid';

import { getSharedSettings, infoHandler, sharedSettingsHandler } from '../account';
import {
  assembleDuck,
  change,
  onEvery,
  put,
  select,
  simpleFormHandler,
  type Step,
  type StoreState,
} from '../framework';

import { makeDeviceRecord } from './deviceRecord';

export const PREFIX = 'account_device';

/** Registers this phone with the platform. The form keeps the sent record, so that it is sent once in each run. */
export const accountDeviceRegisterFormHandler = simpleFormHandler(
  PREFIX,
  'register_form',
  apiPostAccountDeviceRegister,
  { isInBackground: true },
);

const getDeviceUuid = (state: StoreState) => getSharedSettings(state).device_uuid;

/**
 * Registers this phone once in each run of the app. The account's data may arrive twice within a moment, so each check
 * and the change that depends on it are a single step.
 */
function* registerDevice(): Step {
  yield* change((state) =>
    getDeviceUuid(state) ? undefined : sharedSettingsHandler.update({ device_uuid: uuid() }),
  );
  const record = makeDeviceRecord((yield* select(getDeviceUuid)) ?? '');
  const isNew = yield* change((state) =>
    accountDeviceRegisterFormHandler.formValues(state)?.device_uuid === record.device_uuid
      ? undefined
      : accountDeviceRegisterFormHandler.formInitialize(record),
  );
  if (isNew) {
    log.info('[account_device] Device info found', record);
    yield* put(accountDeviceRegisterFormHandler.submit(record));
  }
}

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [accountDeviceRegisterFormHandler],
  onEvery(infoHandler.FETCH_DONE, registerDevice),
);
