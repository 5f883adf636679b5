import { apiAuthSwitch } from '#/api/signIn';
import { log } from '#/log';
import { restartPrivate } from '#/navigation/navigate';

import { getAccountId } from '../account';
import {
  addToastError,
  addToastSuccess,
  call,
  changeNow,
  clearGlobalFetchStates,
  createType,
  delay,
  onEvery,
  put,
  resetAccount,
  select,
  simpleFormHandler,
  type Step,
} from '../framework';
import { isSessionCurrent } from '../framework/effects';
import { sharePin } from '../pin-code/pinStorage';

import { LOGOUT_ACTION } from './logout';
import { PREFIX, tokenHandler } from './tokenHandler';

export const CHANGE_ACCOUNT_ACTION = createType(PREFIX, 'CHANGE_ACCOUNT');

/** The screens take in whose they are now. */
const PAUSE = 250;

type Switch = Parameters<typeof apiAuthSwitch>[0];
type Answer = NonNullable<Awaited<ReturnType<typeof apiAuthSwitch>>>;

function* takeOver({ data }: Answer, { investor_id }: Switch): Step {
  const { access, refresh } = data ?? {};
  if (!access || !refresh) {
    yield* put(addToastError('Ошибка переключения аккаунта'));
    return;
  }
  const current = yield* select(getAccountId);
  if (current) {
    // Else whoever holds the phone after the next long absence could choose one.
    yield* call(sharePin, current, investor_id);
  }
  // The phone's storage takes its time: whoever has signed out meanwhile stays out.
  if (!(yield* isSessionCurrent())) {
    return;
  }
  // Nothing of the account before may meet the new tokens.
  yield* changeNow(tokenHandler.update({ access, refresh }));
  yield* changeNow(resetAccount());
  log.debug('[AccountSwitch] Clear global cache');
  // At once: a screen that is emptied, but not asked to load again, says that it couldn't.
  yield* changeNow(clearGlobalFetchStates());
  yield* delay(PAUSE);
  restartPrivate();
  yield* put(addToastSuccess('Аккаунт успешно изменен'));
  yield* put({ type: CHANGE_ACCOUNT_ACTION });
}

const handler = simpleFormHandler(PREFIX, 'account_switch', apiAuthSwitch, {
  // Tokens have their own place.
  apiDataSelector: () => undefined,
  onSuccess: takeOver,
});

/** Leads from one of an investor's accounts to another, without a new sign-in. */
export const accountSwitchHandler = {
  ...handler,
  // Why an account was refused is nothing for the next investor.
  effects: [...handler.effects, onEvery(LOGOUT_ACTION, () => put(handler.formReset()))],
};
