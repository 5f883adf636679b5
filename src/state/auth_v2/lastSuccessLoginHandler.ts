import { persistedHandler } from '../framework';

/** Who signed in last on this phone, to greet them by name. */
export type LastSuccessLogin = { name?: string; phone?: string };

export const lastSuccessLoginHandler = persistedHandler<LastSuccessLogin>(
  'auth_v2',
  'last_success_login',
  'last_success_login',
);
