import { Linking } from 'react-native';

import { log } from '#/log';
import { downloadScriptUpdate, hasScriptUpdate, reloadApp } from '#/platform/scriptUpdates';
import { currentPlace } from '#/routing/navigate';

import {
  appVersionHandler,
  AppVersionValidationResult,
  getCurrentAppVersionRaw,
  getStoreUrl,
  validateAppVersion,
} from '../app_version';
import {
  addToastError,
  addToastSuccess,
  call,
  delay,
  fetchAndSelectHandler,
  put,
  simpleFormHandler,
  type Step,
} from '../framework';

export const PREFIX = 'updates';

const ATTEMPTS = 3;
const ATTEMPT_PAUSE = 1000;

/**
 * Opens the store if this version is outdated, because only the store has a newer one. Otherwise returns an empty
 * record, which lets the submit go on.
 */
function* openStoreIfOutdated(): Step<object | undefined> {
  const place = currentPlace();
  const info = yield* fetchAndSelectHandler(appVersionHandler);
  const status = validateAppVersion(getCurrentAppVersionRaw(), info);
  if (status === AppVersionValidationResult.OK) {
    return {};
  }
  const url = getStoreUrl();
  if (url && currentPlace() === place) {
    // `openURL` fails if the phone has no app for the address. The investor then stays where they are.
    yield* call(() => Linking.openURL(url).catch(() => {}));
  }
  return undefined;
}

/** Downloads a newer script, and returns whether there is one. */
function* updateScript(): Step<boolean> {
  if (!(yield* call(hasScriptUpdate))) {
    yield* put(addToastSuccess('Используется последняя версия'));
    return false;
  }
  yield* put(addToastSuccess('Доступно новое обновление'));
  yield* call(downloadScriptUpdate);
  return true;
}

function* tryToUpdateScript(): Step<{ status: string; data: boolean }> {
  for (let attempt = 1; attempt <= ATTEMPTS; attempt += 1) {
    try {
      return { status: 'OK', data: yield* updateScript() };
    } catch (error) {
      log.error(`[Updates] Attempt ${attempt}`, error);
    }
    if (attempt < ATTEMPTS) {
      yield* delay(ATTEMPT_PAUSE);
    }
  }
  yield* put(addToastError('Ошибка при получении обновления'));
  return { status: 'OK', data: false };
}

/** A downloaded script runs from the next start on. */
const tellOfNextStart = () =>
  put(addToastSuccess('Обновление загружено и включится при следующем запуске приложения'));

function* restart(): Step {
  try {
    yield* call(reloadApp);
  } catch (error) {
    log.error('[Updates] The app can not be restarted', error);
    yield* tellOfNextStart();
  }
}

/** Brings the app up to date with every submit, from the store or with a newer script. */
export const updateAppBuildHandler = simpleFormHandler(
  PREFIX,
  'update-app-build',
  tryToUpdateScript,
  {
    onBeforeSubmit: openStoreIfOutdated,
    // Whoever has gone on to another screen would lose what they are typing there.
    onSuccess: ({ data: isNew }, _, isThere) =>
      isNew ? (isThere ? restart() : tellOfNextStart()) : undefined,
    echo: true,
  },
);
