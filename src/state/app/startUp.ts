import { race } from 'redux-saga/effects';

import { log } from '#/log';
import { navigate, navigatorReady } from '#/navigation/navigate';

import {
  appVersionHandler,
  AppVersionValidationResult,
  getCurrentAppVersionRaw,
  validateAppVersion,
} from '../app_version';
import { getAccessToken, logout } from '../auth';
import { call, delay, fetchAndSelectHandler, put, select, take, type Step } from '../framework';
import { ensureNetworkConnection, NETWORK_RESTORED } from '../network';

import { markAsAuthenticated, updateAppState } from './appState';
import { APP_SHUTDOWN, appInitialized, appShutdown } from './commonActions';
import { closePinWindows } from './pinCode';
import { revalidateAuthorization } from './revalidation';

/** Lets the sign-out be over before the screen opens that stays. */
const NOT_SUPPORTED_PAUSE = 10;

/** An app that can't tell its version's state goes on as with a good one. */
function* checkVersion(): Step<AppVersionValidationResult> {
  try {
    const info = yield* fetchAndSelectHandler(appVersionHandler);
    const version = getCurrentAppVersionRaw();
    const status = validateAppVersion(version, info);
    log.debug(
      `[App::root] Current app version=${version}, appVersionInfo=${JSON.stringify(info)}, status=${status}`,
    );
    if (status === AppVersionValidationResult.NotSupported) {
      log.error(
        `[App::root] App version ${version} is not supported now, latest version is ${info?.latest}`,
      );
    }
    if (status === AppVersionValidationResult.Deprecating) {
      log.warning(
        `[App::root] App version ${version} is deprecating now, latest version is ${info?.latest}`,
      );
    }
    return status;
  } catch (error) {
    log.warning('Can not validate app version', error);
    return AppVersionValidationResult.OK;
  }
}

/** Whatever the investor, or another task, was about to do, an app that is too old ends here. */
function* stopUnsupported(): Step {
  while (true) {
    yield* markAsAuthenticated();
    yield* put(logout());
    yield* delay(NOT_SUPPORTED_PAUSE);
    yield* call(navigatorReady);
    navigate('AppNotSupported');
    // A link can sign in from outside.
    while (!(yield* select(getAccessToken))) {
      yield* take(() => true);
    }
  }
}

const isRestored = ({ type }: { type: string }) => type === NETWORK_RESTORED;

/** Tells of the failure, unless the network is back before there is a navigator, and waits until it is. */
function* awaitNetwork(): Step {
  const [, restored] = (yield race([call(navigatorReady), take(isRestored)])) as unknown[];
  if (!restored) {
    navigate('Network');
    yield* take(isRestored);
  }
}

function* start(): Step {
  log.debug('[App::root] Start app initialization');
  const isConnected = yield* ensureNetworkConnection();
  if (!isConnected) {
    yield* updateAppState({ initialized: true, authenticated: true, lock: false });
    log.debug('[App::root] network failed');
    yield* awaitNetwork();
  }

  const status = yield* checkVersion();
  yield* updateAppState({ initialized: true });
  if (status === AppVersionValidationResult.NotSupported) {
    yield* stopUnsupported();
    return;
  }
  yield* put(appInitialized());
  // A network that came back has begun this already.
  if (isConnected) {
    yield* revalidateAuthorization(status === AppVersionValidationResult.Deprecating, false);
  }
}

export function* initAppSaga(): Step {
  yield race([start(), take(({ type }) => type === APP_SHUTDOWN)]);
}

/**
 * Android may put the app away and draw it anew, hours later, with the same state: the account mustn't be seen, or be
 * reached without a connection, before the new start has asked who is there.
 */
export function* releaseAppSaga(): Step {
  yield* put(appShutdown());
  yield* closePinWindows();
  yield* updateAppState({
    initialized: false,
    authenticated: false,
    authorized: false,
    lock: false,
    // The dialog that it was for has lost its screen.
    disableAuthRevalidation: false,
  });
}
