/*
 * Sends a connection toast twice beside an unrelated one, and expects only the latter to stay.
 */
import { addToastSuccess, getToasts } from '#/state/framework';
import { addMaintenanceToast } from '#/state/framework/loading/apiErrors';
import { renderScreen } from '#test/renderScreen';
import { useLog } from '#test/testStore';

import { NetworkScreen } from './NetworkScreen';

useLog();

it('closes each toast about the lost connection at once, and leaves other toasts', async () => {
  const { dispatch, store } = await renderScreen({}, <NetworkScreen />);
  dispatch(addToastSuccess('Готово'));
  // The second round proves that the screen also closes a toast that comes after one it has
  // closed.
  for (let failure = 1; failure <= 2; failure += 1) {
    dispatch(addMaintenanceToast());
    expect(getToasts(store.getState()).map(({ title }) => title)).toEqual(['Готово']);
  }
});
