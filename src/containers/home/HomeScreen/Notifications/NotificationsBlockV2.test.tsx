import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';

import type { AccountNotification } from '#/api/home';
import {
  notificationDetailsModalHandler,
  notificationDetailsModalStateHandler,
  notificationsV2Handler,
} from '#/state/account';
import { clearGlobalFetchStates } from '#/state/framework';
import { EVENT, happen } from '#sandbox/world/events';
import { renderScreen } from '#test/renderScreen';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { NotificationsBlockV2 } from './NotificationsBlockV2';

const LIST = '/invest/api/account/notifications/v3';

const platform = useSandbox();
useLog();

const LOAN = { loan_id: 7, loan_name: 'Ока-1', loan_isin: 'RU000A104KM0' };

const asked = (path: string) => platform.current.requests.filter((one) => one.path === path);
const detailsOf = (id: number) => `/invest/api/account/notifications/${id}/details`;
const press = (text: string | RegExp) => fireEvent.press(screen.getByText(text));
const areDetailsShown = () => screen.queryByText('Назад') !== null;

/** Shows the events of an investor who has just received two payments of one loan, 3333 ₽ together. */
async function open() {
  const [account] = platform.current.world.accounts;
  const payment = { ...LOAN, event_type: EVENT.payment, income: 1111, details: {} };
  const paid = [happen(account, payment), happen(account, { ...payment, income: 2222 })];
  const app = await renderScreen({}, <NotificationsBlockV2 />);
  await screen.findByText('3 333,00 ₽');
  return { ...app, paid };
}

it('loads the latest events once, and groups them by day and loan', async () => {
  await open();
  expect(asked(LIST).map(({ query }) => query)).toEqual([
    { limit: '100', offset: '0', sort_field: 'date', sort_dir: 'desc', filter: '[]' },
  ]);
  expect(screen.getAllByText('Сегодня').length).toBe(1);
  press('3 333,00 ₽');
  expect(areDetailsShown()).toBe(false);
  screen.getByText('1 111,00 ₽');
});

it("loads an event's details when they are opened, again after a failure, and then no more", async () => {
  const { paid } = await open();
  const { id } = paid[0]!;
  platform.current.interfere(`GET ${detailsOf(id)}`, { status: 500, times: 1 });
  press('3 333,00 ₽');
  press('1 111,00 ₽');
  await act(() => eventually(() => asked(detailsOf(id))[0]?.status === 500));
  // Without details, the window has a dash in place of the date.
  await screen.findByText('-');
  expect(areDetailsShown()).toBe(false);
  fireEvent.press(screen.getByLabelText('Закрыть'));

  press('1 111,00 ₽');
  await screen.findByText('Назад');
  press('Назад');
  press('1 111,00 ₽');
  await screen.findByText('Назад');
  expect(asked(detailsOf(id))).toHaveLength(2);
});

it('the window for details is closed when the app comes back after asking for the PIN', async () => {
  const { redraw } = await open();
  press('3 333,00 ₽');
  press('1 111,00 ₽');
  await screen.findByText('Назад');
  act(() => redraw(<></>));
  act(() => redraw(<NotificationsBlockV2 />));
  await screen.findByText('3 333,00 ₽');
  expect(areDetailsShown()).toBe(false);
});

it('the window for details is empty if it opens without an event', async () => {
  const { dispatch } = await open();
  press('3 333,00 ₽');
  press('1 111,00 ₽');
  await screen.findByText('Назад');
  dispatch(notificationDetailsModalHandler.close());
  dispatch(notificationDetailsModalStateHandler.update({ notification_id: undefined }));
  dispatch(notificationDetailsModalHandler.open());
  await screen.findByLabelText('Закрыть');
  expect(areDetailsShown()).toBe(false);
});

it('keeps the older events while the list is loaded again, but not under another filter', async () => {
  const { dispatch, store } = await open();
  const list = () => screen.UNSAFE_getByType(FlatList);
  const shown = (): { data: AccountNotification }[] => list().props.data;
  const isLoading = () =>
    [notificationsV2Handler.isFetching, notificationsV2Handler.isFetchingExtra].some((isUnderWay) =>
      isUnderWay(store.getState()),
    );
  /** Does something that makes the list load a page, and returns the number of its rows after that. */
  async function countAfter(cause: () => unknown) {
    const before = asked(LIST).length;
    cause();
    await act(() => eventually(() => asked(LIST).length > before && !isLoading()));
    return shown().length;
  }
  const first = shown().length;
  const both = await countAfter(() => fireEvent(list(), 'endReached'));
  expect(both).toBeGreaterThan(first);

  expect(await countAfter(() => dispatch(clearGlobalFetchStates()))).toBe(both);
  const filter = [{ field: 'event_type', values: [String(EVENT.payment)] }];
  await countAfter(() => dispatch(notificationsV2Handler.updateConfig({ filter })));
  expect(new Set(shown().map(({ data }) => data.event_type))).toEqual(new Set([EVENT.payment]));
});
