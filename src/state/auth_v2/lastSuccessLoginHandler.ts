import { persistedHandler } from '../framework';

export const PREFIX = 'auth_v2';

/** The investor who was last signed in on this phone. The next sign-in greets them by name. */
export type LastSuccessLogin = { name?: string; phone?: string };

export const lastSuccessLoginHandler = persistedHandler<LastSuccessLogin>(
  PREFIX,
  'last_success_login',
  'last_success_login',
);

export const getLastSuccessLogin = lastSuccessLoginHandler.selector;
