import { logout } from '../auth';
import { listen, onEvery, put, REDIRECT_TO_LOGIN } from '../framework';

const onRedirect = onEvery(REDIRECT_TO_LOGIN, () => put(logout()));

/** Without access there is nothing left to do but to sign in again. */
export const rootSaga = () => listen(onRedirect);
