import type { AccountInfo } from '#/api/profileAccount';
import { log } from '#/log';
import { showAlert } from '#/platform/alert';
import { watchLinks } from '#/platform/links';
import { hasEntry, writeEntry } from '#/platform/secureEntries';

import { untilInitialized } from '../app/appState';
import { getAccessToken, logout } from '../auth';
import { performLoginWithTokens } from '../auth_v2';
import { addToastError, call, delay, put, select, type Step } from '../framework';
import { followEvents } from '../framework/followEvents';

import { findLinkOwner } from './linkOwner';
import { readSignInLink } from './signInLink';

export const PREFIX = 'linking';

/** Milliseconds to wait after a link was opened, so that the app can start or come to the front. */
const PAUSE = 1000;

/**
 * The storage entry with the last link that was used. Its tokens work only once, but phones hand out the link that
 * opened the app again, for example when the app is reopened from the list of recent ones.
 */
const USED_LINK = 'tq.secure.used-link';

/**
 * Asks whether to open the account of a link, because a link may come from anybody. Who takes a stranger's account for
 * their own could upload their passport there, or pay money in.
 */
async function confirmSignIn({ id, name }: AccountInfo, isSignedIn: boolean): Promise<boolean> {
  const question = isSignedIn ? 'Выйти из текущего аккаунта и войти в него?' : 'Войти в него?';
  const answer = await showAlert({
    title: 'Вход по ссылке',
    message: `Ссылка ведёт в аккаунт: ${name || `ID ${id}`}.\n${question}`,
    buttons: [{ text: 'Отмена', style: 'cancel' }, { text: 'Войти' }],
  });
  return answer === 1;
}

function* handleLink({ address }: { address: string }): Step {
  const link = readSignInLink(address);
  if (!link || (yield* call(hasEntry, USED_LINK, link.refresh))) {
    return;
  }
  yield* delay(PAUSE);
  yield* untilInitialized();
  try {
    const { tokens, account } = yield* call(findLinkOwner, link);
    const isSignedIn = Boolean(yield* select(getAccessToken));
    if (yield* call(confirmSignIn, account, isSignedIn)) {
      yield* put(logout());
      yield* performLoginWithTokens(tokens.access, tokens.refresh);
      yield* call(writeEntry, USED_LINK, link.refresh);
    }
  } catch (error) {
    log.warning('[linking] Nobody can sign in by this link', error);
    yield* put(addToastError('Не удалось войти по ссылке'));
  }
}

export const rootSaga = () =>
  followEvents('link', (tell) => watchLinks((address) => tell({ address })), handleLink);
