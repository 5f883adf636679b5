import { persistedHandler } from '../framework';

export const PREFIX = 'auth_v2';

/** Who signed in last on this phone, to greet them by name. */
export type LastSuccessLogin = { name?: string; phone?: string };

export const lastSuccessLoginHandler = persistedHandler<LastSuccessLogin>(
  PREFIX,
  'last_success_login',
  'last_success_login',
);

export const getLastSuccessLogin = lastSuccessLoginHandler.selector;
