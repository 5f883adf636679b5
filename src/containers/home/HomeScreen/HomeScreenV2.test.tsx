import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { currenciesMapHandler } from '#/state/currency';
import { renderScreen } from '#test/renderScreen';
import { useLog, useSandbox } from '#test/testStore';

import { HomeScreenV2 } from './HomeScreenV2';

const platform = useSandbox();
useLog();

it('a pull brings the exchange rates that could not be loaded before', async () => {
  const mend = platform.current.interfere('GET /invest/api/public/currencies', { status: 500 });
  const { until } = await renderScreen({}, <HomeScreenV2 />);
  await screen.findByLabelText(/^Активы: [\d\s]+,\d\d\s₽$/);
  fireEvent.press(screen.getByLabelText('В долларах'));
  // The profit, which appears with the assets, may have asked for the rates once more.
  await act(() => until((state) => !currenciesMapHandler.isFetching(state)));
  expect(screen.getByLabelText(/^Активы: .*₽$/)).toBeOnTheScreen();
  mend();
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  expect(await screen.findByLabelText(/^Активы: .*\$$/)).toBeOnTheScreen();
});
