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

/** Only the store has what replaces an outdated app: then there is nothing to submit. */
function* openStoreIfOutdated(): Step<object | undefined> {
  const info = yield* fetchAndSelectHandler(appVersionHandler);
  const status = validateAppVersion(getCurrentAppVersionRaw(), info);
  if (status === AppVersionValidationResult.OK) {
    return {};
  }
  const url = getStoreUrl();
  if (url) {
    // A phone without an app for the address has nothing to open.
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

/** Every submit of this form brings the app up to date, from the store or from the update service. */
export const updateAppBuildHandler = simpleFormHandler(
  PREFIX,
  'update-app-build',
  tryToUpdateScript,
  { onBeforeSubmit: openStoreIfOutdated, echo: true },
);
