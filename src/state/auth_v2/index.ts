import { infoHandler } from '../account';
import { listen, onEvery, put, select, type Step } from '../framework';

import { lastSuccessLoginHandler } from './lastSuccessLoginHandler';

export {
  getLastSuccessLogin,
  lastSuccessLoginHandler,
  PREFIX,
  type LastSuccessLogin,
} from './lastSuccessLoginHandler';
export { AUTH_LOGIN, performLoginWithTokens } from './signIn';

/** Kept through a sign-out: the next sign-in greets them. */
function* rememberLogin(): Step {
  const account = yield* select(infoHandler.selector);
  if (account) {
    const { name, phone } = account;
    yield* put(lastSuccessLoginHandler.update({ name, phone }));
  }
}

export const rootSaga = () => listen(onEvery(infoHandler.FETCH_DONE, rememberLogin));
