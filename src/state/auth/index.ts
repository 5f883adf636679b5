import { assembleDuck } from '../framework';

import { accountSwitchHandler } from './accountSwitch';
import { onLogout } from './logout';
import { PREFIX, sessionCounter } from './tokenHandler';
import { provideTokens } from './tokenProvider';

export { accountSwitchHandler, CHANGE_ACCOUNT_ACTION } from './accountSwitch';
export { takeActualTokenSaga } from './actualToken';
export { LOGOUT_ACTION, logout } from './logout';
export { getAccessToken, getTokenData, PREFIX, tokenHandler, type TokenData } from './tokenHandler';

export const { reducer, rootSaga } = assembleDuck(
  PREFIX,
  [sessionCounter, accountSwitchHandler],
  onLogout,
);

provideTokens();
