import { getTokenData, logout } from '../auth';
import { listen, onEvery, put, REDIRECT_TO_LOGIN, select, type Step } from '../framework';

/** Signs the investor out when the platform refuses access. A visitor isn't disturbed, as they may be signing in. */
function* signOut(): Step {
  const { access, refresh } = yield* select(getTokenData);
  if (access || refresh) {
    yield* put(logout());
  }
}

export const rootSaga = () => listen(onEvery(REDIRECT_TO_LOGIN, signOut));
