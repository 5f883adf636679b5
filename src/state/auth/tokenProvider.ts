import { registerSessionCounter } from '#/api/client/session';
import { registerTokenProvider } from '#/api/client/token';
import { log } from '#/log';

import { takeActualTokenSaga } from './actualToken';
import { sessionCounter } from './tokenHandler';

/** Lets the HTTP client read the access token and the number of the current session. */
export function provideTokens() {
  registerSessionCounter(() =>
    globalThis.store ? sessionCounter.selector(globalThis.store.getState()) : 0,
  );
  registerTokenProvider(async (refused) => {
    if (!globalThis.store) {
      log.debug('[auth] Store is not defined');
      return null;
    }
    return globalThis.store.runSaga(() => takeActualTokenSaga(refused));
  });
}
