import { race } from 'redux-saga/effects';

import { log } from '#/log';
import { navigate, navigatorReady } from '#/routing/navigate';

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

/** Milliseconds between the sign-out, which opens "home", and the screen that says that this version is too old. */
const NOT_SUPPORTED_PAUSE = 10;

/** Checks whether the platform still supports this version. If that can't be found out, the app is used as usual. */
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

/** Signs the investor out and shows that this version is too old. Does so again whenever somebody signs in. */
function* stopUnsupported(): Step {
  while (true) {
    yield* markAsAuthenticated();
    yield* put(logout());
    yield* delay(NOT_SUPPORTED_PAUSE);
    yield* call(navigatorReady);
    navigate('AppNotSupported');
    // No screen leads on from "AppNotSupported", but a link can still sign somebody in.
    while (!(yield* select(getAccessToken))) {
      yield* take(() => true);
    }
  }
}

const isRestored = ({ type }: { type: string }) => type === NETWORK_RESTORED;

/** Waits until the network is back. Meanwhile, the "Network" screen opens as soon as there is a navigator. */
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
  // After an outage, NETWORK_RESTORED has already started the revalidation.
  if (isConnected) {
    yield* revalidateAuthorization({
      showDeprecated: status === AppVersionValidationResult.Deprecating,
      checkNetwork: false,
    });
  }
}

export function* initAppSaga(): Step {
  yield race([start(), take(({ type }) => type === APP_SHUTDOWN)]);
}

/**
 * Puts the app back to the state before its start. Android may draw it anew hours later in the same process, and the
 * account must not be seen before the new start has asked for the PIN.
 */
export function* releaseAppSaga(): Step {
  yield* put(appShutdown());
  yield* closePinWindows();
  yield* updateAppState({
    initialized: false,
    authenticated: false,
    authorized: false,
    lock: false,
    // The screen that had switched this on is gone, and nothing else would switch it off.
    disableAuthRevalidation: false,
  });
}
