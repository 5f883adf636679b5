import { CHANGE_ACCOUNT_ACTION, LOGOUT_ACTION } from '../auth';
import { AUTH_LOGIN } from '../auth_v2';
import { assembleDuck, onEvery, simpleSagaHandler } from '../framework';
import { holdToastsWhile } from '../framework/toasts';
import { NETWORK_RESTORED } from '../network';

import { rememberAnswers } from './appFlow';
import { appStateHandler, isAccountLocked, PREFIX } from './appState';
import { APP_INITIALIZED } from './commonActions';
import { followLifecycle } from './lifecycle';
import { handleLogoutSaga } from './logoutReaction';
import { awaitPhotoHandler, deleteFiles, lostPhotoHandler, tidyFiles } from './lostPhoto';
import { revalidateAuthorization, revalidateNewAccount } from './revalidation';
import { initAppSaga, releaseAppSaga } from './startUp';

export {
  appStateHandler,
  disableAuthRevalidation,
  getLastLocalAuthRequestTime,
  isAccountLocked,
  PREFIX,
  updateLocalAuthRequestTime,
  type AppState,
} from './appState';
export { APP_INITIALIZED, APP_SHUTDOWN } from './commonActions';
export { awaitPhotoHandler, getLostPhoto } from './lostPhoto';

export const initAppSagaHandler = simpleSagaHandler(PREFIX, 'init', initAppSaga);
export const releaseAppSagaHandler = simpleSagaHandler(PREFIX, 'release', releaseAppSaga);

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [appStateHandler, initAppSagaHandler, releaseAppSagaHandler, lostPhotoHandler, awaitPhotoHandler],
  onEvery(initAppSagaHandler.ACTION, () =>
    followLifecycle(initAppSagaHandler.ACTION, releaseAppSagaHandler.ACTION),
  ),
  onEvery(LOGOUT_ACTION, handleLogoutSaga),
  onEvery(APP_INITIALIZED, tidyFiles),
  onEvery(LOGOUT_ACTION, deleteFiles),
  onEvery(AUTH_LOGIN, () => revalidateAuthorization()),
  onEvery(NETWORK_RESTORED, () =>
    revalidateAuthorization({ checkNetwork: false, isReconnected: true }),
  ),
  onEvery(CHANGE_ACCOUNT_ACTION, revalidateNewAccount),
  ...rememberAnswers,
);

// They may tell of money, and whoever is asked for the PIN may not be the investor.
holdToastsWhile(isAccountLocked);
