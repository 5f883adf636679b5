import { apiAuthSwitch } from '../../api/auth';
import { log } from '../../log';
import { navigate } from '../../navigation/navigate';
import { getAccountId } from '../account';
import {
  addToastError,
  addToastSuccess,
  call,
  changeNow,
  clearGlobalFetchStates,
  createType,
  delay,
  put,
  resetAccount,
  select,
  simpleFormHandler,
  type Step,
} from '../framework';
import { sharePin } from '../pin-code/pinStorage';

import { PREFIX, tokenHandler } from './tokenHandler';

export const CHANGE_ACCOUNT_ACTION = createType(PREFIX, 'CHANGE_ACCOUNT');

/** Between them the screens take in whose they are now. */
const RESET_PAUSE = 50;
const HOME_PAUSE = 200;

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
  // Nothing of the account before may meet the new tokens.
  yield* changeNow(tokenHandler.update({ access, refresh }));
  yield* changeNow(resetAccount());

  yield* delay(RESET_PAUSE);
  log.debug('[AccountSwitch] Clear global cache');
  yield* put(clearGlobalFetchStates());
  yield* delay(HOME_PAUSE);
  navigate('home');
  yield* put(addToastSuccess('Аккаунт успешно изменен'));
  yield* put({ type: CHANGE_ACCOUNT_ACTION });
}

/** Leads from one of an investor's accounts to another, without a new sign-in. */
export const accountSwitchHandler = simpleFormHandler(PREFIX, 'account_switch', undefined, {
  apiMethod: apiAuthSwitch,
  // Tokens have their own place.
  apiDataSelector: () => undefined,
  onSuccess: takeOver,
});
