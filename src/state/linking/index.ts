import type { AccountInfo } from '#/api/profileAccount';
import type { AuthTokenPair } from '#/api/signIn';
import { log } from '#/log';
import { showAlert } from '#/platform/alert';
import { watchLinks } from '#/platform/links';
import { hasEntry, writeEntry } from '#/platform/secureEntries';

import { getAccountId } from '../account';
import { untilInitialized } from '../app/appState';
import { getAccessToken, logout } from '../auth';
import { performLoginWithTokens } from '../auth_v2';
import { addToastError, call, delay, put, select, type Step } from '../framework';
import { followEvents } from '../framework/store/followEvents';
import { areToastsHeld } from '../framework/toasts';

import { findLinkOwner } from './linkOwner';
import { readSignInLink } from './signInLink';

export const PREFIX = 'linking';

/** Milliseconds to wait after a link was opened, so that the app can start or come to the front. */
const PAUSE = 1000;

/**
 * The storage entry with the last link whose tokens were exchanged, whatever the investor answered then. They work only
 * once, but phones hand out the link that opened the app again, for example when the app is reopened from the list of
 * recent ones.
 */
const USED_LINK = 'tq.secure.used-link';

/**
 * Asks whether to open the account of a link, because a link may come from anybody. Who takes a stranger's account for
 * their own could upload their passport there, or pay money in.
 */
async function confirmSignIn({ id, name }: AccountInfo, question: string): Promise<boolean> {
  const answer = await showAlert({
    title: 'Вход по ссылке',
    message: `Ссылка ведёт в аккаунт: ${name || `ID ${id}`}.\n${question}`,
    buttons: [{ text: 'Отмена', style: 'cancel' }, { text: 'Войти' }],
  });
  return answer === 1;
}

function* confirm(account: AccountInfo): Step<boolean> {
  if (!(yield* select(getAccessToken))) {
    return yield* call(confirmSignIn, account, 'Войти в него?');
  }
  const isSame = (yield* select(getAccountId)) === account.id;
  const question = isSame
    ? 'Вы уже в нём. Войти заново?'
    : 'Выйти из текущего аккаунта и войти в него?';
  return yield* call(confirmSignIn, account, question);
}

/** If this can't be stored, the link is followed all the same. */
const noteUsed = ({ refresh }: AuthTokenPair) =>
  writeEntry(USED_LINK, refresh).catch((error: unknown) =>
    log.warning('[linking] The used link can not be stored', error),
  );

const FAILURE = 'Не удалось войти по ссылке';

/** A toast would wait until the PIN is entered, and an investor may follow a link because they have forgotten it. */
function* tellFailure(): Step {
  if (yield* select(areToastsHeld)) {
    yield* call(showAlert, { title: FAILURE });
  } else {
    yield* put(addToastError(FAILURE));
  }
}

function* follow(link: AuthTokenPair): Step {
  if (yield* call(hasEntry, USED_LINK, link.refresh)) {
    return;
  }
  yield* delay(PAUSE);
  yield* untilInitialized();
  try {
    const { tokens, account } = yield* call(findLinkOwner, link);
    yield* call(noteUsed, link);
    if (yield* confirm(account)) {
      yield* put(logout());
      yield* performLoginWithTokens(tokens.access, tokens.refresh);
    }
  } catch (error) {
    log.warning('[linking] Nobody can sign in by this link', error);
    yield* tellFailure();
  }
}

/** The refresh tokens of the links that are being followed. */
const followed = new Set<string>();

/**
 * Follows a sign-in link. If the same one comes again meanwhile, as after a double tap, that is ignored: its tokens would
 * be spent by the time of the second answer, and the investor would be signed out.
 */
function* handleLink({ address }: { address: string }): Step {
  const link = readSignInLink(address);
  if (!link || followed.has(link.refresh)) {
    return;
  }
  followed.add(link.refresh);
  try {
    yield* follow(link);
  } finally {
    followed.delete(link.refresh);
  }
}

export const rootSaga = () =>
  followEvents('link', (tell) => watchLinks((address) => tell({ address })), handleLink);
