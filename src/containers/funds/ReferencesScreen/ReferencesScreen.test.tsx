import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';

import { setOs } from '#/platform/os';
import { settings } from '#/settings';
import { infoHandler } from '#/state/account';
import { useClock } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { useSandbox } from '#test/testStore';

import { ReferencesScreen } from './ReferencesScreen';

useSandbox();
const clock = useClock();

// On Android, the dates stand in the window as texts.
beforeAll(() => setOs('android'));
afterAll(() => setOs(undefined));

const press = (text: string) => fireEvent.press(screen.getByText(text));

async function open(register_date: string) {
  const { dispatch } = await renderScreen({}, <ReferencesScreen />);
  dispatch(infoHandler.update({ data: { register_date } as never }));
}

it('offers the latest days at each opening, and opens the report of the chosen ones', async () => {
  jest.setSystemTime(new Date(2026, 11, 31, 23, 59));
  const opened = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  await open('2023-05-10T14:30:00+03:00');
  press('Справка о доходе');
  screen.getByText('30.12.2026');
  press('Скачать');
  clock.pass(120);
  press('Справка о доходе');
  screen.getByText('31.12.2026');
  press('Скачать');
  await waitFor(() => expect(opened).toHaveBeenCalledTimes(2));
  const address = `${settings.platformAddress}/invest/api/docs/revenue_report?end_date=2026-12-31&start_date=2026-11-30&access_token=`;
  expect(opened).toHaveBeenLastCalledWith(expect.stringContaining(address));
});

it('offers the current year to an investor who registered in it', async () => {
  jest.setSystemTime(new Date(2026, 5, 15));
  await open('2026-05-10T14:30:00+03:00');
  press('Данные для заполнения 3_НДФЛ');
  expect(screen.getByText('2026')).toBeOnTheScreen();
});
