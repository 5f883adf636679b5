import { addToastSuccess, getToasts } from '#/state/framework';
import { addMaintenanceToast } from '#/state/framework/apiErrors';
import { renderScreen } from '#test/renderScreen';
import { useLog } from '#test/testStore';

import { NetworkScreen } from './NetworkScreen';

useLog();

it('takes away the message that says the same at once, since it lies over the button', async () => {
  const { dispatch, store } = await renderScreen({}, <NetworkScreen />);
  dispatch(addToastSuccess('Готово'));
  for (let failure = 1; failure <= 2; failure += 1) {
    dispatch(addMaintenanceToast());
    expect(getToasts(store.getState()).map(({ title }) => title)).toEqual(['Готово']);
  }
});
