import { startStore, useLog } from '#test/testStore';

import { LOGOUT_ACTION, tokenHandler } from '../auth';
import { redirectToLogin } from '../framework';

useLog();

it('a refusal by the platform signs the investor out, and does nothing if nobody is signed in', async () => {
  const { store, countOf } = await startStore({});
  store.dispatch(tokenHandler.update({ access: 'a', refresh: 'r' }));
  store.dispatch(redirectToLogin());
  store.dispatch(redirectToLogin());
  expect(countOf(LOGOUT_ACTION)).toBe(1);
});
