import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import {
  alertsHandler,
  getAccountAlerts,
  getClosedAlertsState,
  infoHandler,
} from '#/state/account';
import { accountCashbackHandler } from '#/state/account_cashback';
import { clearGlobalFetchStates } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { AlertsList } from './AlertsList';

const platform = useSandbox();
useLog();

const ALERTS = 'GET /invest/api/account/alerts';

const answer = (...titles: string[]) =>
  platform.current.interfere(ALERTS, {
    body: {
      status: 'OK',
      alerts: titles.map((title) => ({ key: title, title, text: '', closable: true })),
    },
  });

/** Shows the row without the card of the month's cashback. */
async function open() {
  platform.current.world.accounts[0].rewards.offer.disabled = true;
  const app = await renderScreen({}, <AlertsList />);
  app.dispatch(infoHandler.fetch());
  await act(() => app.until(infoHandler.ready));
  const { requests } = platform.current;
  await act(() => eventually(() => requests.some(({ path }) => path.endsWith('/alerts'))));
  await act(() => answered(requests.find(({ path }) => path.endsWith('/alerts'))));
  return app;
}

const place = () => screen.queryByLabelText('Карточка')?.props['aria-valuetext'] as unknown;

it('closed cards leave the row until nothing is left of it', async () => {
  answer('Первая', 'Вторая');
  const { store } = await open();
  expect(place()).toBe('1 из 2');
  // In tests, the row doesn't notice that another card is in sight.
  const all = { includeHiddenElements: true };
  const close = () => fireEvent.press(screen.getAllByLabelText('Закрыть', all)[0]!);
  close();
  expect(screen.queryByText('Первая', all)).toBeNull();
  expect(screen.getByText('Вторая', all)).toBeTruthy();
  expect(place()).toBeUndefined();
  close();
  expect(getClosedAlertsState(store.getState()).map(({ key }) => key)).toEqual([
    'Первая',
    'Вторая',
  ]);
  expect(screen.toJSON()).toBeNull();
});

it('two cards that are closed before the next drawing both stay away', async () => {
  answer('Первая', 'Вторая', 'Третья');
  await open();
  const all = { includeHiddenElements: true };
  const [first, second] = screen.getAllByLabelText('Закрыть', all);
  act(() => [first!, second!].forEach((button) => fireEvent.press(button)));
  expect(screen.queryByText(/Первая|Вторая/, all)).toBeNull();
  expect(screen.getByText('Третья', all)).toBeTruthy();
});

it('an alert without a text opens, too', async () => {
  const alerts = [{ title: 'Пустая', text: null, button_text: 'Далее', button_type: 'link' }];
  platform.current.interfere(ALERTS, { body: { status: 'OK', alerts } });
  await open();
  const all = { includeHiddenElements: true };
  fireEvent.press(screen.getByText('Пустая', all), { nativeEvent: {} });
  expect(screen.getByText('Далее', all)).toBeTruthy();
});

it('an alert that is being read stays open when the platform no longer lists it', async () => {
  const undo = answer('Первая');
  const { dispatch, store, until } = await open();
  const all = { includeHiddenElements: true };
  fireEvent.press(screen.getByText('Первая', all), { nativeEvent: {} });
  undo();
  answer();
  dispatch(alertsHandler.fetchUpdate());
  await act(() => until((state) => getAccountAlerts(state).length === 0));
  expect(alertsHandler.isFetching(store.getState())).toBe(false);
  const window = screen.getByText('Первая', all);
  fireEvent.press(screen.getByLabelText('Закрыть', all));
  expect(window).not.toBeOnTheScreen();
});

it('nothing stands in the place of alerts and of a cashback that can not be loaded', async () => {
  platform.current.interfere(ALERTS, { status: 500 });
  platform.current.interfere('GET /invest/api/account/cashback', { status: 500 });
  await open();
  await waitFor(() => expect(screen.toJSON()).toBeNull());
});

it('a cashback has a card only as long as the platform offers one', async () => {
  answer('Первая');
  const { dispatch, until } = await open();
  const all = { includeHiddenElements: true };
  const isOffered = () => screen.queryAllByText(/Активируйте кэшбек/, all).length > 0;
  platform.current.world.accounts[0].rewards.offer.disabled = false;
  dispatch(accountCashbackHandler.fetchUpdate());
  await waitFor(() => expect(isOffered()).toBe(true));

  platform.current.interfere('GET /invest/api/account/cashback', { body: { status: 'OK' } });
  dispatch(accountCashbackHandler.fetchUpdate());
  await act(() => until((state) => !accountCashbackHandler.isFetching(state)));
  expect(isOffered()).toBe(false);
  expect(screen.getByText('Первая', all)).toBeTruthy();
});

it('the cards stay while everything is loaded again, although a part could not be loaded before', async () => {
  platform.current.interfere('GET /invest/api/account/features', { status: 500 });
  answer('Первая');
  const { dispatch } = await open();
  dispatch(clearGlobalFetchStates());
  const all = { includeHiddenElements: true };
  expect(screen.getByText('Первая', all)).toBeTruthy();
  expect(screen.queryByText(/кэшбек/, all)).toBeNull();
});

it('a closed alert does not show while the app waits for the account to which that is noted', async () => {
  answer('Первая', 'Вторая');
  const app = await open();
  const all = { includeHiddenElements: true };
  fireEvent.press(screen.getAllByLabelText('Закрыть', all)[0]!);
  // As after a change to another account and back: the app has forgotten whose alerts it shows.
  let tell = () => {};
  const hold = new Promise<void>((resolve) => (tell = resolve));
  platform.current.interfere('GET /invest/api/account/info', { hold });
  app.dispatch(infoHandler.update());
  app.redraw(<AlertsList key="new" />);
  expect(screen.queryByText('Первая', all)).toBeNull();
  tell();
  expect(await screen.findByText('Вторая', all)).toBeTruthy();
  expect(screen.queryByText('Первая', all)).toBeNull();
});
