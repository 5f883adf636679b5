import { act, fireEvent, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';

import { renderScreen } from '#test/renderScreen';
import { answered, useLog, useSandbox } from '#test/testStore';

import { HomeScreenV2 } from './HomeScreenV2';

const platform = useSandbox();
useLog();

const RATES = '/invest/api/public/currencies';

it('a pull brings the exchange rates that could not be loaded before', async () => {
  const mend = platform.current.interfere(`GET ${RATES}`, { status: 500 });
  await renderScreen({}, <HomeScreenV2 />);
  await screen.findByLabelText(/^Активы: [\d\s]+,\d\d\s₽$/);
  // The profit, which appears with the assets, asks for the rates once more.
  await act(() => answered(platform.current.requests.findLast(({ path }) => path === RATES)));
  fireEvent.press(screen.getByLabelText('В долларах'));
  expect(screen.getByLabelText(/^Активы: .*₽$/)).toBeOnTheScreen();
  mend();
  fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
  expect(await screen.findByLabelText(/^Активы: .*\$$/)).toBeOnTheScreen();
});
