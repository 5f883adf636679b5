import { eventChannel } from 'redux-saga';
import { call as run, race, take as takeEvent } from 'redux-saga/effects';

import { isFailedRequest } from '#/api/client/errors';
import { currentSession, SessionEndedError } from '#/api/client/session';
import { apiSmsSend, type SmsAction, type SmsId, type SmsRequest } from '#/api/signIn';
import { log } from '#/log';
import { currentPlace, watchPlace } from '#/routing/navigate';

import { getPhone } from '../account';
import { getAccessToken, tokenHandler } from '../auth';
import {
  call,
  changeNow,
  createType,
  FormSubmitError,
  put,
  select,
  take,
  type Selector,
  type Step,
  type StoreState,
} from '../framework';
import { resetForm } from '../framework/form/formState';
import { readReason } from '../framework/form/FormSubmitError';
import { undefinedNetworkError } from '../framework/loading/globalFetchState';
import { pinCodeModalHandler, pinCodeSetupModalHandler } from '../pin-code/windows';

import { awaitCode } from './awaitCode';
import { PREFIX, smsHandler } from './smsState';

/** Means that the platform needs no code for this operation. */
export const SKIP = Symbol('no code needed');

export type SmsDialogOptions = {
  /** Selects the phone number that the code is sent to. By default, it is the account's. */
  phoneSelector?: Selector<string | undefined>;
};

const SEND_FAILURE =
  'Ошибка отправки SMS, пожалуйста подождите 1 минуту и попробуйте еще раз. Если ошибка будет повторяться, обратитесь к вашему менеджеру.';

function* sendCode(request: SmsRequest): Step<SmsId | typeof SKIP> {
  log.debug('SMS PRE-SEND', request.action);
  const answer = yield* call(apiSmsSend, request);
  log.debug('SMS SEND', request.action, answer?.status);
  if (answer?.status === 'skip') {
    return SKIP;
  }
  if (answer?.status === 'error') {
    throw new FormSubmitError('Can not request SMS token', answer);
  }
  if (!answer?.id) {
    throw new Error('The request for a code was not answered');
  }
  return answer.id;
}

/**
 * Has a code sent and returns its id. If that fails, the thrown error has a text for the investor. Whoever needs the code
 * shows it, so there is no alert, which would say the same once more.
 */
export function* takeSmsId(request: SmsRequest): Step<SmsId | typeof SKIP> {
  try {
    return yield* sendCode(request);
  } catch (error) {
    const { status = 0, data } = (isFailedRequest(error) && error.response) || {};
    // With the status 400, the platform names the fields that are wrong. The form puts these texts in their places.
    if (error instanceof SessionEndedError || status === 400) {
      throw error;
    }
    if (status >= 500) {
      yield* put(undefinedNetworkError(status, data));
    }
    const reason = readReason(error instanceof FormSubmitError ? error.response : data);
    throw new FormSubmitError('Can not request SMS token', { error: reason ?? SEND_FAILURE });
  }
}

function* confirm(request: SmsRequest): Step<SmsId | typeof SKIP | undefined> {
  const { phone, action } = request;
  while (true) {
    yield* put(resetForm(PREFIX));
    const smsId = yield* takeSmsId(request);
    if (smsId === SKIP) {
      return SKIP;
    }
    yield* put(smsHandler.update({ isOpen: true, phone, smsId, loading: false, error: undefined }));
    const outcome = yield* awaitCode(smsId, action);
    if (outcome !== 'retry') {
      return outcome === 'success' ? smsId : undefined;
    }
    // While a new code is being sent, the window's buttons have no effect, so it shows that it is busy.
    yield* put(smsHandler.update({ loading: true }));
  }
}

const END = createType(PREFIX, 'END');

/** Ends the current dialog, even if its code is still being sent and its window isn't open yet. */
export const endSmsDialog = () => ({ type: END });

const PIN_WINDOWS = new Set([
  pinCodeModalHandler.UPDATE_ACTION,
  pinCodeSetupModalHandler.UPDATE_ACTION,
]);

type Occasion = { type: string; value?: { isOpen?: boolean } };

/**
 * Identifies whose operation it is. For visitors, a sign-out doesn't count: it also happens when a lost connection is
 * back, and must not stop them from signing in.
 */
const getHolder = (state: StoreState) => (getAccessToken(state) ? currentSession() : 'a visitor');

/** Waits until the investor has left the screen that has asked for the code, or has opened another one over it. */
function* departure(): Step {
  const place = currentPlace();
  const moves = eventChannel<object>((tell) => watchPlace(() => tell({})));
  try {
    while (currentPlace() === place) {
      yield takeEvent(moves);
    }
  } finally {
    moves.close();
  }
}

/** Waits for something that ends the dialog: another dialog, the end of the session or the question for the PIN. */
function* interruption(): Step {
  const holder = yield* select(getHolder);
  let isOver = false;
  while (!isOver) {
    const { type, value } = (yield* take(
      (action) =>
        action.type === END ||
        action.type === tokenHandler.UPDATE_ACTION ||
        PIN_WINDOWS.has(action.type),
    )) as Occasion;
    isOver =
      type === END ||
      (PIN_WINDOWS.has(type) && value?.isOpen === true) ||
      holder !== (yield* select(getHolder));
  }
}

/**
 * Has an operation confirmed with a code that the platform sends by SMS. Returns the id of the confirmed code, `SKIP`
 * if no code is needed, or undefined if the dialog was closed. It belongs to the screen in front: whoever leaves that has
 * turned away from the operation, and mustn't confirm it elsewhere.
 */
export function* openSmsDialogSaga(
  data: unknown,
  action: SmsAction,
  { phoneSelector = getPhone }: SmsDialogOptions = {},
): Step<SmsId | typeof SKIP | undefined> {
  yield* put(endSmsDialog());
  const phone = yield* select(phoneSelector);
  const request: SmsRequest = { phone, scope: 'client', action, data };
  try {
    const { result } = (yield race({
      end: run(interruption),
      left: run(departure),
      result: run(confirm, request),
    })) as {
      result?: SmsId | typeof SKIP;
    };
    return result;
  } finally {
    // The window is cleared at once, because the next dialog may already have begun.
    yield* changeNow(smsHandler.update());
    yield* changeNow(resetForm(PREFIX));
  }
}
