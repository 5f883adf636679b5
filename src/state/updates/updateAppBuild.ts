import { Linking } from 'react-native';

import { log } from '#/log';
import { downloadScriptUpdate, hasScriptUpdate, reloadApp } from '#/platform/scriptUpdates';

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

const DONE = { status: 'OK' };

/**
 * Opens the store if this version is outdated, because only the store has a newer one. Otherwise returns an empty
 * record, which lets the submit go on.
 */
function* openStoreIfOutdated(): Step<object | undefined> {
  const info = yield* fetchAndSelectHandler(appVersionHandler);
  const status = validateAppVersion(getCurrentAppVersionRaw(), info);
  if (status === AppVersionValidationResult.OK) {
    return {};
  }
  const url = getStoreUrl();
  if (url) {
    // `openURL` fails if the phone has no app for the address. The investor then stays where they are.
    yield* call(() => Linking.openURL(url).catch(() => {}));
  }
  return undefined;
}

function* updateScript(): Step {
  if (!(yield* call(hasScriptUpdate))) {
    yield* put(addToastSuccess('Используется последняя версия'));
    return;
  }
  yield* put(addToastSuccess('Доступно новое обновление'));
  yield* call(downloadScriptUpdate);
  yield* call(reloadApp);
}

function* tryToUpdateScript(): Step<typeof DONE> {
  for (let attempt = 1; attempt <= ATTEMPTS; attempt += 1) {
    try {
      yield* updateScript();
      return DONE;
    } catch (error) {
      log.error(`[Updates] Attempt ${attempt}`, error);
    }
    if (attempt < ATTEMPTS) {
      yield* delay(ATTEMPT_PAUSE);
    }
  }
  yield* put(addToastError('Ошибка при получении обновления'));
  return DONE;
}

/** Brings the app up to date with every submit, from the store or with a newer script. */
export const updateAppBuildHandler = simpleFormHandler(
  PREFIX,
  'update-app-build',
  tryToUpdateScript,
  { onBeforeSubmit: openStoreIfOutdated, echo: true },
);
