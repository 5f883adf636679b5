import { listen } from '../framework';

import { onLogout } from './logout';

export { LOGOUT_ACTION, logout } from './logout';
export { getAccessToken, getTokenData, PREFIX, tokenHandler, type TokenData } from './tokenHandler';

export const rootSaga = () => listen(onLogout);
