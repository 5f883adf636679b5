import { useNavigation, useRoute } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { isInFront, navigateBack, type ScreenProps } from '#/routing/navigate';
import { accountHandler, infoHandler } from '#/state/account';
import { getToasts } from '#/state/framework';
import { OnboardingStepKey, onboardingHandler } from '#/state/onboarding';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { AutoinvestScreen } from './AutoinvestScreen';
import { renderBalanceRange } from './bands';

const platform = useSandbox();
useLog();

beforeEach(() => {
  platform.current.world.accounts[0].onboarding.steps = Object.values(OnboardingStepKey);
});

function AutoinvestRoute() {
  const props = { route: useRoute(), navigation: useNavigation() };
  return <AutoinvestScreen {...(props as ScreenProps<'autoinvest'>)} />;
}

const open = () => renderScreen({}, <Stack screens={{ autoinvest: <AutoinvestRoute /> }} />);
const toggle = () => screen.findByRole('switch');
const currentBand = () => screen.queryAllByLabelText(/^Ваш баланс 0,8 млн/);

it('the switch works whatever the saved prices are, is busy until the settings have come, and tells of refusals', async () => {
  const { autoinvest } = platform.current.world.accounts[0];
  autoinvest.enabled = false;
  autoinvest.values.market_loans = { enable: true, min_price: 1.5, max_price: 0.2 };
  const { store } = await open();
  const refusal = { body: { status: 'error', error: 'Сначала пополните счет' }, times: 1 };
  platform.current.interfere('POST /invest/api/autoinvest/edit', refusal);
  fireEvent.press(await toggle());
  expect(await toggle()).toBeBusy();
  await waitFor(() => expect(screen.getByRole('switch')).not.toBeBusy());
  expect(getToasts(store.getState())).toEqual([
    expect.objectContaining({ title: 'Сначала пополните счет', type: 'danger' }),
  ]);

  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('GET /invest/api/autoinvest/settings', { hold });
  fireEvent.press(await toggle());
  await waitFor(() => expect(autoinvest.enabled).toBe(true));
  // The refusal doesn't stay beside the success.
  await waitFor(() =>
    expect(getToasts(store.getState())).toEqual([expect.objectContaining({ type: 'success' })]),
  );
  expect(await toggle()).toBeBusy();
  expect(await toggle()).toBeChecked();
  release();
  await waitFor(() => expect(screen.getByRole('switch')).not.toBeBusy());
  expect(await toggle()).toBeChecked();
});

it('the table opens on the active strategy, marks the band of the balance, and leads round all strategies', async () => {
  await open();
  await toggle();
  const title = (name: string) => screen.getAllByText(name).length;
  expect([title('Сбалансированная'), currentBand()]).toEqual([2, [expect.anything()]]);
  fireEvent.press(screen.getByLabelText('Следующая стратегия'));
  expect([title('Агрессивная'), currentBand()]).toEqual([1, []]);
  fireEvent.press(screen.getByLabelText('Следующая стратегия'));
  expect(title('Консервативная')).toBe(1);
  // Both presses count, although the phone delivers them before it draws.
  act(() => [1, 2].forEach(() => fireEvent.press(screen.getByLabelText('Следующая стратегия'))));
  expect(title('Агрессивная')).toBe(1);
});

it('who follows a strategy that the app does not know can look at the others', async () => {
  Object.assign(platform.current.world.accounts[0].autoinvest, { strategy: 'newer' });
  await open();
  await screen.findByText(/^У вас активирована стратегия\./);
  expect(screen.getByText('Консервативная')).toBeOnTheScreen();
  expect(currentBand()).toEqual([]);
  fireEvent.press(screen.getByLabelText('Следующая стратегия'));
  expect(screen.getByText('Сбалансированная')).toBeOnTheScreen();
});

it('what cannot be loaded is offered again, and only the tours miss their steps', async () => {
  const undo = platform.current.interfere('GET /invest/api/autoinvest/settings', { status: 500 });
  platform.current.interfere('GET /invest/api/account/onboarding', { status: 500 });
  await open();
  const again = await screen.findByText('Повторить');
  undo();
  fireEvent.press(again);
  expect(await toggle()).toBeEnabled();
});

it.each([
  [0, '< 0,1М'],
  [1, '0,1М – 0,17М'],
  [2, '0,17М – 1,5 млн'],
  [3, '1,5 млн – 10 млрд'],
  [4, '> 10 млрд'],
])('writes the balances of band %s as "%s"', (index, text) => {
  const limits = [100_000, 170_000, 1_500_000, 10_000_000_000, undefined];
  const bands = limits.map((balance_limit) => ({ balance_limit }));
  const range = renderBalanceRange(bands[index]!, bands, index);
  expect(range.replaceAll('\u00A0', ' ').replace('10,0', '10')).toBe(text);
  // The only place where a narrow screen may break it is behind the dash.
  expect(range.split(' ')).toHaveLength(text.includes('–') ? 2 : 1);
});

it('the window about too small a balance leads to the top-up, and is gone when the investor comes back', async () => {
  const account = platform.current.world.accounts[0];
  Object.assign(account, { contracts: [], money: { free: 500, safe: 0 } });
  const screens = { autoinvest: <AutoinvestRoute />, 'add-funds': <></> };
  const { dispatch, until, redraw } = await renderScreen({}, <></>);
  const known = [accountHandler, infoHandler, onboardingHandler];
  known.forEach(({ fetch }) => dispatch(fetch()));
  await until((state) => known.every(({ ready }) => ready(state)));
  redraw(<Stack screens={screens} />);
  await screen.findByText('Важная информация');
  fireEvent.press(screen.getByRole('button', { name: 'Пополните ваш счет' }));
  expect(isInFront('add-funds')).toBe(true);
  act(() => navigateBack());
  expect(isInFront('autoinvest')).toBe(true);
  expect(screen.queryByText('Важная информация')).toBeNull();
});
