import type { UnknownAction } from 'redux';

import { persistedHandler, type StoreState } from '../framework';

export const PREFIX = 'auth';

export type TokenData = {
  access: string | null;
  refresh: string | null;
  /** When the access token was exchanged for an older one, as an ISO 8601 text. Null right after a sign-in. */
  createdDate: string | null;
};

export const tokenHandler = persistedHandler(PREFIX, 'TOKEN', 'secure', (): TokenData => ({
  access: null,
  refresh: null,
  createdDate: null,
}));

export const getTokenData = tokenHandler.selector;

export const getAccessToken = (state: StoreState) => getTokenData(state).access;

/** True for a sign-in, a sign-out and a change of account. Unlike a mere exchange of the tokens, they set no date. */
function startsSession({ type, value }: UnknownAction) {
  const tokens = value as Partial<TokenData> | null | undefined;
  return type === tokenHandler.UPDATE_ACTION && tokens !== null && !tokens?.createdDate;
}

/** Numbers the sessions since the app's start, so that a task can tell whether its own session still goes on. */
export const sessionCounter = {
  selector: (state: StoreState) => (state[PREFIX] as { session: number }).session,
  reducerInfo: {
    session: (count = 0, action: UnknownAction): number => count + Number(startsSession(action)),
  },
};
