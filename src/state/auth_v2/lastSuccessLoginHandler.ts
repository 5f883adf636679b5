import { persistedHandler } from '../framework';

/** The sign-in and the registration. This is no newer version of the module `auth`, which keeps the session's tokens. */
export const PREFIX = 'auth_v2';

/** The investor who was last signed in on this phone. The next sign-in greets them by name. */
export type LastSuccessLogin = { name?: string; phone?: string };

export const lastSuccessLoginHandler = persistedHandler<LastSuccessLogin>(
  PREFIX,
  'last_success_login',
  'last_success_login',
);

export const getLastSuccessLogin = lastSuccessLoginHandler.selector;
