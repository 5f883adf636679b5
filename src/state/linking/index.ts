import { showAlert } from '#/platform/alert';
import { watchLinks } from '#/platform/links';
import { hasEntry, writeEntry } from '#/platform/secureEntries';

import { untilInitialized } from '../app/appState';
import { getAccessToken, logout } from '../auth';
import { performLoginWithTokens } from '../auth_v2';
import { call, delay, put, select, type Step } from '../framework';
import { followEvents } from '../framework/followEvents';

import { readSignInLink } from './signInLink';

export const PREFIX = 'linking';

/** Milliseconds to wait after a link was opened, so that the app can start or come to the front. */
const PAUSE = 1000;

/**
 * The storage entry with the last link that was used. Its tokens work only once, but phones hand out the link that
 * opened the app again, for example when the app is reopened from the list of recent ones.
 */
const USED_LINK = 'tq.secure.used-link';

/** Asks an investor who is signed in whether to change to the link's account, because a link may come from anybody. */
async function confirmChange(): Promise<boolean> {
  const answer = await showAlert({
    title: 'Вход по ссылке',
    message: 'Вы уже вошли в аккаунт. Выйти из него и войти по ссылке?',
    buttons: [{ text: 'Отмена', style: 'cancel' }, { text: 'Войти' }],
  });
  return answer === 1;
}

function* handleLink({ address }: { address: string }): Step {
  const tokens = readSignInLink(address);
  if (!tokens || (yield* call(hasEntry, USED_LINK, tokens.refresh))) {
    return;
  }
  yield* delay(PAUSE);
  yield* untilInitialized();
  if ((yield* select(getAccessToken)) && !(yield* call(confirmChange))) {
    return;
  }
  yield* put(logout());
  yield* performLoginWithTokens(tokens.access, tokens.refresh);
  yield* call(writeEntry, USED_LINK, tokens.refresh);
}

export const rootSaga = () =>
  followEvents('link', (tell) => watchLinks((address) => tell({ address })), handleLink);
