import type { ApiResponse } from '#/api/client/request';
import { log } from '#/log';

import { getAccountId, infoHandler } from '../account';
import {
  call,
  createType,
  fetchAndSelectHandler,
  objectHandler,
  onEvery,
  put,
  select,
  simpleApiHandler,
  simpleFormHandler,
  type Step,
} from '../framework';

import {
  forgetPin,
  MAX_PIN_ATTEMPTS,
  NO_PIN,
  readPin,
  writePin,
  writePinFailures,
  type PinRecord,
} from './pinStorage';
import { PREFIX } from './windows';

/**
 * Whether a PIN that can't be used any more may be replaced. This is allowed between a full sign-in, which proves more
 * than a PIN, and the moment when the investor is let in.
 */
export const pinRenewalHandler = objectHandler(PREFIX, 'renewal', () => ({ isAllowed: false }));

const answer = (data: PinRecord): ApiResponse<PinRecord> => ({ status: 'OK', data });

function* readRecord(accountId: number): Step<PinRecord> {
  const { isAllowed } = yield* select(pinRenewalHandler.selector);
  try {
    const record = yield* call(readPin, accountId);
    if (!isAllowed || record.failures < MAX_PIN_ATTEMPTS) {
      return record;
    }
  } catch (error) {
    log.warning('[PinCode] Can not read from secure store', error);
    if (!isAllowed) {
      return { ...NO_PIN, isUnreadable: true };
    }
  }
  yield* call(forgetPin, accountId);
  return NO_PIN;
}

function* fetchRecord(): Step<ApiResponse<PinRecord>> {
  log.debug('[PinCode] fetchProfileInfo');
  const id = (yield* select(getAccountId)) ?? (yield* fetchAndSelectHandler(infoHandler))?.id;
  if (!id || id <= 0) {
    log.debug('[PinCode] no profile info');
    return answer(NO_PIN);
  }
  return answer(yield* readRecord(id));
}

/** The PIN of the account that is signed in, as this phone keeps it. */
export const pinCodeHandler = simpleApiHandler(PREFIX, 'pin-code', fetchRecord);

/** Stores a new PIN on this phone. */
function* savePin(values: { code: string }): Step<ApiResponse> {
  const accountId = yield* select(getAccountId);
  try {
    if (accountId) {
      yield* call(writePin, accountId, values);
    }
    return { status: 'OK' };
  } catch (error) {
    log.error('[PinCode] Can not write to secure store', error);
    return { status: 'error' };
  }
}

export const pinCodeFormHandler = simpleFormHandler(PREFIX, 'pin-code-form', savePin, {
  onSuccessUpdate: [pinCodeHandler],
});

const COUNT_FAILURES = createType(PREFIX, 'count_failures');

/** Saves how often a wrong PIN was entered since the last right one. */
export const countPinFailures = (failures: number) => ({ type: COUNT_FAILURES, failures });

/** Keeps the number of wrong entries in the phone's storage. Otherwise, restarting the app would give new attempts. */
export const onPinFailure = onEvery(
  COUNT_FAILURES,
  function* saveFailures({ failures }: ReturnType<typeof countPinFailures>): Step {
    const accountId = yield* select(getAccountId);
    yield* pinCodeHandler.partialUpdateSaga({ failures });
    if (accountId) {
      yield* call(writePinFailures, accountId, failures);
    }
  },
);

export const allowPinRenewal = (isAllowed: boolean) => put(pinRenewalHandler.update({ isAllowed }));
