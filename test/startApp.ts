import { registerSessionCounter } from '../src/api/client/session';
import { emptyKeychain } from '../src/platform/__mocks__/expo-secure-store';
import { notePresence } from '../src/state/app/presence';
import { provideTokens } from '../src/state/auth/tokenProvider';
import type { EntryStorage } from '../src/state/framework/store/persistence';
import type { Duck } from '../src/state/framework/store/types';

import { startStore } from './testStore';

afterEach(() => {
  globalThis.store = undefined;
  registerSessionCounter(() => 0);
  notePresence(undefined);
  emptyKeychain();
});

/**
 * Starts the app's store as on a phone that has just been switched on: requests take their token from the investor who
 * is signed in, and nobody is yet. Nothing is left over from an earlier test. `duck` is one more state module. With the
 * storage of an earlier start, this is the next start on the same phone.
 */
export async function startApp(duck: Duck = {}, storage?: EntryStorage) {
  provideTokens();
  const app = await startStore(duck, storage);
  globalThis.store = app.store;
  return app;
}
