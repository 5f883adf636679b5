import type { UnknownAction } from 'redux';

import { persistedHandler, type StoreState } from '../framework';

export const PREFIX = 'auth';

export type TokenData = {
  access: string | null;
  refresh: string | null;
  /** When the access token came in exchange for an older one, as an ISO 8601 text; none right after a sign-in. */
  createdDate: string | null;
};

export const tokenHandler = persistedHandler(PREFIX, 'TOKEN', 'secure', (): TokenData => ({
  access: null,
  refresh: null,
  createdDate: null,
}));

export const getTokenData = tokenHandler.selector;

export const getAccessToken = (state: StoreState) => getTokenData(state).access;

/** Only tokens that were exchanged have a date: all others begin a session, and none ends it. */
function startsSession({ type, value }: UnknownAction) {
  const tokens = value as Partial<TokenData> | null | undefined;
  return type === tokenHandler.UPDATE_ACTION && tokens !== null && !tokens?.createdDate;
}

/** Which session it is since the app's start. */
export const sessionCounter = {
  selector: (state: StoreState) => (state[PREFIX] as { session: number }).session,
  reducerInfo: {
    session: (count = 0, action: UnknownAction): number => count + Number(startsSession(action)),
  },
};
