import { LOGOUT_ACTION } from '../auth';
import { assembleDuck, onEvery, simpleSagaHandler } from '../framework';
import { NETWORK_RESTORED } from '../network';

import { appStateHandler, PREFIX } from './appState';
import { handleLogoutSaga } from './logoutReaction';
import { revalidateAuthorization } from './revalidation';
import { initAppSaga, releaseAppSaga } from './startUp';

export { appStateHandler, PREFIX, type AppState } from './appState';
export { APP_INITIALIZED, APP_SHUTDOWN } from './commonActions';

export const initAppSagaHandler = simpleSagaHandler(PREFIX, 'init', initAppSaga);
export const releaseAppSagaHandler = simpleSagaHandler(PREFIX, 'release', releaseAppSaga);

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [appStateHandler, initAppSagaHandler, releaseAppSagaHandler],
  onEvery(LOGOUT_ACTION, handleLogoutSaga),
  onEvery(NETWORK_RESTORED, () => revalidateAuthorization()),
);
