import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { InvestorWindows } from '#/navigation/InvestorWindows';
import { isInFront, navigate, navigateBack } from '#/routing/navigate';
import { accountHandler, infoHandler } from '#/state/account';
import {
  autoInvestHandler,
  autoInvestSettingsHandler,
  connectStrategyHandler,
} from '#/state/autoinvest';
import { getToasts } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { AutoInvestStrategyScreen } from './AutoInvestStrategyScreen';

const platform = useSandbox();
useLog();

const EDIT = 'POST /invest/api/autoinvest/edit';
const edits = () => platform.current.requests.filter(({ path }) => EDIT.endsWith(path));

const card = (name: string) => screen.findByText(name);

/** Opens the choice of a strategy over two other screens. */
async function open() {
  const screens = {
    home: <></>,
    autoinvest: <></>,
    'autoinvest-strategies': <AutoInvestStrategyScreen />,
  };
  const app = await renderScreen({}, <Stack screens={screens} />);
  act(() => void navigate('autoinvest'));
  act(() => void navigate('autoinvest-strategies'));
  return app;
}

it('quick presses set one strategy, and its late success ends no second visit', async () => {
  const { store } = await open();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(EDIT, { hold });
  const [safe, risky] = [await card('Консервативная'), await card('Агрессивная')];
  await waitFor(() => expect(screen.getAllByRole('radio', { checked: true })).toHaveLength(1));
  act(() => {
    fireEvent.press(risky);
    fireEvent.press(safe);
    fireEvent.press(risky);
  });
  act(() => navigateBack());
  act(() => void navigate('autoinvest-strategies'));
  release();
  await waitFor(() => expect(getToasts(store.getState())).toHaveLength(1));
  expect(edits().map(({ body }) => body)).toEqual([
    { action: 'set_strategy', strategy: 'aggressive' },
  ]);
  expect(isInFront('autoinvest-strategies')).toBe(true);

  fireEvent.press(await card('Консервативная'));
  await waitFor(() => expect(isInFront('autoinvest')).toBe(true));
});

it.each([
  ['leads back after a success', {}, 'autoinvest'],
  [
    'says why it was refused',
    { body: { status: 'error', error: 'Нельзя' } },
    'autoinvest-strategies',
  ],
])('a strategy that the welcome test connects here %s', async (_, how, place) => {
  platform.current.interfere(EDIT, how);
  const { store } = await open();
  act(() => navigateBack());
  // As the press there does: the screen isn't drawn yet when the change begins.
  act(() => {
    navigate('autoinvest-strategies');
    store.dispatch(connectStrategyHandler.action('aggressive'));
  });
  await waitFor(() => expect(getToasts(store.getState())).toHaveLength(1));
  const [toast] = getToasts(store.getState());
  expect(toast?.title).toMatch(place === 'autoinvest' ? /выбранной стратегией$/ : /: Нельзя$/);
  await waitFor(() => expect(isInFront(place as 'autoinvest')).toBe(true));
});

it('opens without the refusal of an earlier change, and keeps what was typed before', async () => {
  const { store, dispatch, redraw, until } = await renderScreen({}, <></>);
  dispatch(autoInvestSettingsHandler.fetch());
  await act(() => until(autoInvestSettingsHandler.ready));
  platform.current.interfere(EDIT, { body: { status: 'error', error: 'Нельзя' }, times: 1 });
  dispatch(autoInvestHandler.formChangeField('safe', 700));
  dispatch(autoInvestHandler.submit({ action: 'enable' }));
  await waitFor(() => expect(autoInvestHandler.formError(store.getState())).toBe('Нельзя'));
  redraw(<AutoInvestStrategyScreen />);
  await card('Консервативная');
  expect(screen.queryByText('Нельзя')).toBeNull();
  expect(autoInvestHandler.formValues(store.getState())?.safe).toBe(700);
});

it('a warning outlives the screens, as when the app asks for the PIN meanwhile', async () => {
  platform.current.world.accounts[0].info.account_type = 30;
  const { store, dispatch, redraw, until } = await renderScreen({}, <InvestorWindows />);
  [infoHandler, accountHandler, autoInvestSettingsHandler].forEach(({ fetch }) =>
    dispatch(fetch()),
  );
  await act(() =>
    until((state) => infoHandler.ready(state) && autoInvestSettingsHandler.ready(state)),
  );
  const { values } = autoInvestSettingsHandler.selector(store.getState())!;
  const save = () =>
    dispatch(
      autoInvestHandler.submit({ action: 'edit', values: { ...values, safe_enabled: true } }),
    );
  save();
  await screen.findByText(/размер свободных средств на вашем счете составляет \d+,?\d*\s%\.$/);
  redraw(<></>);
  redraw(<InvestorWindows />);
  fireEvent.press(await screen.findByText('Отмена'));
  expect(autoInvestHandler.formSubmitting(store.getState())).toBe(false);
  save();
  fireEvent.press(await screen.findByText('Подтвердить'));
  await waitFor(() => expect(edits()).toHaveLength(1));
});
