import { startStore, useLog } from '../../../test/testStore';
import { LOGOUT_ACTION } from '../auth';
import { redirectToLogin } from '../framework';

useLog();

it('signs out whoever is refused, each time', async () => {
  const { store, countOf } = await startStore({});
  store.dispatch(redirectToLogin());
  store.dispatch(redirectToLogin());
  expect(countOf(LOGOUT_ACTION)).toBe(2);
});
