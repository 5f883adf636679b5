import { assembleDuck } from '../framework';

import { onLogout } from './logout';
import { PREFIX } from './tokenHandler';

export { LOGOUT_ACTION, logout } from './logout';
export { getAccessToken, getTokenData, PREFIX, tokenHandler, type TokenData } from './tokenHandler';

export const { rootSaga } = assembleDuck(PREFIX, [], onLogout);
