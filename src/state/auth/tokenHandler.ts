import { persistedHandler } from '../framework';

export type TokenData = {
  access: string | null;
  refresh: string | null;
  /** When the access token was issued to this phone, in milliseconds of the Unix epoch. */
  createdDate: number | null;
};

export const tokenHandler = persistedHandler('auth', 'TOKEN', 'secure', (): TokenData => ({
  access: null,
  refresh: null,
  createdDate: null,
}));
