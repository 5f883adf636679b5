import { persistedHandler, type StoreState } from '../framework';

export const PREFIX = 'auth';

export type TokenData = {
  access: string | null;
  refresh: string | null;
  /** When the access token was issued to this phone, in milliseconds of the Unix epoch. */
  createdDate: number | null;
};

export const tokenHandler = persistedHandler(PREFIX, 'TOKEN', 'secure', (): TokenData => ({
  access: null,
  refresh: null,
  createdDate: null,
}));

export const getTokenData = tokenHandler.selector;

export const getAccessToken = (state: StoreState) => getTokenData(state).access;
