import { apiAuthSwitch } from '#/api/signIn';
import { log } from '#/log';
import { restartPrivate } from '#/routing/navigate';

import { getAccountId } from '../account';
import {
  addToastError,
  addToastSuccess,
  addToastWarning,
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
import { isSessionCurrent } from '../framework/store/effects';
import { sharePin } from '../pin-code/pinStorage';
import { isPinAsked } from '../pin-code/windows';

import { LOGOUT_ACTION } from './logout';
import { PREFIX, tokenHandler } from './tokenHandler';

export const CHANGE_ACCOUNT_ACTION = createType(PREFIX, 'CHANGE_ACCOUNT');

/** Milliseconds in which the open screens can take over the new account's state before they are replaced. */
const PAUSE = 250;

type Switch = Parameters<typeof apiAuthSwitch>[0];
type Answer = NonNullable<Awaited<ReturnType<typeof apiAuthSwitch>>>;

/**
 * Gives the new account the PIN of the current one. Without a PIN, anybody who finds the phone later could choose it.
 * Returns false if the phone can't store it.
 */
function* protect(newId: number): Step<boolean> {
  const currentId = yield* select(getAccountId);
  try {
    if (currentId) {
      yield* call(sharePin, currentId, newId);
    }
    return true;
  } catch (error) {
    log.error('[AccountSwitch] Can not store the PIN', error);
    return false;
  }
}

function* takeOver({ data }: Answer, { investor_id }: Switch): Step {
  const { access, refresh } = data ?? {};
  if (!access || !refresh || !(yield* protect(investor_id))) {
    yield* put(addToastError('Ошибка переключения аккаунта'));
    return;
  }
  // The storage may have taken a while. An investor who has signed out meanwhile must not be signed in again.
  if (!(yield* isSessionCurrent())) {
    return;
  }
  // The tokens and the data change in one go, so that no request mixes the two accounts.
  yield* changeNow(tokenHandler.update({ access, refresh }));
  yield* changeNow(resetAccount());
  log.debug('[AccountSwitch] Clear global cache');
  // Clearing the fetch states makes the screens load again. If that came later, they would first show an error.
  yield* changeNow(clearGlobalFetchStates());
  yield* delay(PAUSE);
  restartPrivate();
  yield* put(addToastSuccess('Аккаунт успешно изменен'));
  yield* put({ type: CHANGE_ACCOUNT_ACTION });
}

const NOT_AWAITED = 'Аккаунт не изменен, потому что вы ушли с экрана «Мультидоступ».';

const handler = simpleFormHandler(PREFIX, 'account_switch', apiAuthSwitch, {
  // The form's record must not keep the tokens; `takeOver` stores them securely.
  apiDataSelector: () => undefined,
  *onSuccess(answer, values, isThere): Step {
    // The change begins all screens anew. Whoever has left for another one may be typing there, but not while the PIN is
    // asked for.
    const isAwaited = isThere || (yield* select(isPinAsked));
    yield* isAwaited ? takeOver(answer, values) : put(addToastWarning(NOT_AWAITED));
  },
  title: 'Смена аккаунта',
});

/** Changes to another of the investor's accounts without a new sign-in. */
export const accountSwitchHandler = {
  ...handler,
  // The next investor must not see that a change was refused, or is still running.
  effects: [...handler.effects, onEvery(LOGOUT_ACTION, () => put(handler.update()))],
};
