import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import {
  exchangeMyRequestsCancelModalFormHandler,
  exchangeMyRequestsCheck,
  exchangeMyRequestsStateHandler,
  exchangeMyRequestsSwitchMode,
  myRequestsHandler,
} from '#/state/exchange';
import { getToasts } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { CancelMarketRequestButton } from './CancelMarketRequestButton';
import { MarketMyRequestsTab } from './MarketMyRequestsTab';

const platform = useSandbox();
useLog();

const order = (id: number, company: string) => ({
  id,
  company,
  loan_id: id,
  type: 'sell',
  date: '2026-05-01',
  amount: 100,
  principal_debt: 100,
  contract_price: 1,
  status: 'active',
});

const ORDERS = [order(1, 'Ель'), order(2, 'Сосна'), order(3, 'Берёза')];

const press = (text: string) => fireEvent.press(screen.getByText(text));

it('"Выбрать все" selects exactly the orders that the search shows, and only existing ones count', async () => {
  platform.current.interfere('GET /invest/api/exchange/requests/my', {
    body: { status: 'OK', requests: ORDERS },
  });
  const { store } = await renderScreen({}, <MarketMyRequestsTab />);
  await screen.findByText('Ель');
  const selection = () => exchangeMyRequestsStateHandler.selector(store.getState());
  const confirm = () => screen.getByRole('button', { name: 'Подтвердить' });
  press('Отменить заявки');
  expect(confirm()).toBeDisabled();
  fireEvent.press(screen.getAllByLabelText(/^Выбрать (?!все)/)[0]!);
  expect(confirm()).toBeEnabled();

  fireEvent.changeText(screen.getByLabelText('Поиск'), 'сосна');
  await waitFor(() => expect(screen.queryByText('Ель')).toBeNull());
  press('Выбрать все');
  expect(selection()).toMatchObject({ inverse: false, selected_ids: [2] });
  expect(screen.getByRole('checkbox', { name: 'Выбрать все' })).toBeChecked();

  fireEvent.changeText(screen.getByLabelText('Поиск'), '');
  await screen.findByText('Ель');
  expect(screen.getByRole('checkbox', { name: 'Выбрать все' })).not.toBeChecked();
  press('Выбрать все');
  expect(selection()).toMatchObject({ inverse: true, selected_ids: [] });
  for (const tick of screen.getAllByLabelText(/^Выбрать (?!все)/)) {
    fireEvent.press(tick);
  }
  expect(confirm()).toBeDisabled();
});

it('an investor who comes back sees which orders others have accepted meanwhile', async () => {
  const answerWith = (requests: object[]) =>
    platform.current.interfere('GET /invest/api/exchange/requests/my', {
      body: { status: 'OK', requests },
    });
  answerWith(ORDERS);
  const { redraw } = await renderScreen({}, <MarketMyRequestsTab />);
  await screen.findByText('Ель');
  answerWith(ORDERS.slice(1));
  redraw(<MarketMyRequestsTab key="next visit" />);
  await waitFor(() => expect(screen.queryByText('Ель')).toBeNull());
  expect(screen.getByText('Сосна')).toBeVisible();
});

it('while an order is being cancelled, no other one can be', async () => {
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('POST /invest/api/exchange/requests/{id}/cancel', { hold });
  await renderScreen(
    {},
    <>
      <CancelMarketRequestButton request_id={1} request_type="sell" loan_id={5} />
      <CancelMarketRequestButton request_id={2} request_type="sell" loan_id={5} />
    </>,
  );
  const [first, second] = screen.getAllByRole('button');
  fireEvent.press(first!);
  expect(first).toBeBusy();
  expect(second).not.toBeBusy();
  expect(second).toBeDisabled();
  fireEvent.press(second!);
  const sent = () => platform.current.requests.filter(({ method }) => method === 'POST');
  await eventually(() => sent().length === 1);
  await act(async () => release());
  await waitFor(() => expect(second).toBeEnabled());
  expect(sent()).toHaveLength(1);
});

it('a cancelled order cannot be cancelled again if the list does not come', async () => {
  platform.current.interfere('*', { status: 500 });
  platform.current.interfere('POST /invest/api/exchange/requests/{id}/cancel', {
    body: { status: 'OK' },
  });
  const { store } = await renderScreen(
    {},
    <CancelMarketRequestButton request_id={1} request_type="sell" loan_id={5} />,
  );
  fireEvent.press(screen.getByRole('button'));
  await eventually(() => getToasts(store.getState()).length > 0);
  await waitFor(() => expect(myRequestsHandler.isFetching(store.getState())).not.toBe(true));
  expect(screen.getByRole('button')).toBeDisabled();
});

it('an investor who has left while orders are being cancelled still learns of the failure', async () => {
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('POST /invest/api/exchange/requests/cancel', { hold, status: 500 });
  const { store, unmount } = await renderScreen({}, <MarketMyRequestsTab />);
  store.dispatch(exchangeMyRequestsCancelModalFormHandler.open());
  store.dispatch(exchangeMyRequestsCancelModalFormHandler.submit({}));
  await eventually(() => platform.current.requests.some(({ method }) => method === 'POST'));
  unmount();
  release();
  await eventually(() => getToasts(store.getState()).length > 0);
  expect(getToasts(store.getState())[0]?.title).toMatch(/^Отмена заявок: Непредвиденная ошибка/);
});

it('orders that were cancelled after the investor had left are no longer chosen', async () => {
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere('POST /invest/api/exchange/requests/cancel', { hold });
  const { store, unmount } = await renderScreen({}, <MarketMyRequestsTab />);
  const check = (id: number) => store.dispatch(exchangeMyRequestsCheck({ addedItems: [{ id }] }));
  store.dispatch(exchangeMyRequestsSwitchMode({ mode: 'select' }));
  check(1);
  store.dispatch(exchangeMyRequestsCancelModalFormHandler.submit({}));
  store.dispatch(exchangeMyRequestsCancelModalFormHandler.formReset());
  unmount();
  check(2);
  release();
  await eventually(() => getToasts(store.getState()).length > 0);
  await settled();
  expect(exchangeMyRequestsStateHandler.selector(store.getState()).selected_ids).toEqual([2]);
});
