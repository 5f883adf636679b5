import { getTokenData, logout } from '../auth';
import { listen, onEvery, put, REDIRECT_TO_LOGIN, select, type Step } from '../framework';

/** Without access there is nothing left to do but to sign in again, unless somebody is about to do so already. */
function* signOut(): Step {
  const { access, refresh } = yield* select(getTokenData);
  if (access || refresh) {
    yield* put(logout());
  }
}

export const rootSaga = () => listen(onEvery(REDIRECT_TO_LOGIN, signOut));
