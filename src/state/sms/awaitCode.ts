import { apiSmsConfirm, type SmsAction, type SmsId } from '#/api/signIn';
import { log } from '#/log';

import { getAccountInfo } from '../account';
import { sendSimpleEvent } from '../events';
import { call, put, select, take, UNEXPECTED_FAILURE, type Step } from '../framework';
import { changeForm } from '../framework/form/formState';

import { CLOSE, PREFIX, RETRY, smsHandler, SUBMIT } from './smsState';

const WRONG_CODE = 'Неверный код подтверждения';

/** Sends the code to the platform and returns whether it is right. If it isn't, the window says why. */
function* verify(smsId: SmsId, code: string, action: SmsAction): Step<boolean> {
  const account = yield* select(getAccountInfo);
  const goal = account?.email ? 'investor--sms-success' : 'guest--sms-success';
  yield* put(smsHandler.update({ loading: true }));
  const answer = yield* call(apiSmsConfirm, { sms_id: smsId, code });
  log.debug('SMS CONFIRM', action, answer?.status);
  yield* put(sendSimpleEvent(goal));
  switch (answer?.status) {
    case 'valid':
    case 'OK':
      return true;
    case 'invalid':
      yield* put(changeForm(PREFIX, 'code', ''));
      yield* put(smsHandler.update({ loading: false, error: WRONG_CODE }));
      return false;
    case 'error':
      yield* put(smsHandler.update({ loading: false, error: answer.error || UNEXPECTED_FAILURE }));
      return false;
    default:
      throw new Error(`The code was answered with ${answer?.status ?? 'nothing'}`);
  }
}

/**
 * Waits until the right code is entered, a new one is requested or the window is closed. While a code is being
 * verified, the window's buttons have no effect.
 */
export function* awaitCode(smsId: SmsId, action: SmsAction): Step<'success' | 'retry' | 'closed'> {
  while (true) {
    const { type, value } = yield* take((answer) => [SUBMIT, RETRY, CLOSE].includes(answer.type));
    if (type === RETRY) {
      return 'retry';
    }
    if (type === CLOSE) {
      return 'closed';
    }
    if (yield* verify(smsId, String((value as { code?: unknown }).code), action)) {
      return 'success';
    }
  }
}
