import { NavigationRouteContext, useNavigation, useRoute } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { NotificationDetailsModal } from '#/containers/home/HomeScreen/Notifications/NotificationDetailsModal';
import { SmsCodeApproveModal } from '#/containers/signIn/SmsCode/SmsCodeApproveModal';
import { navigate, navigateBack, type ScreenProps } from '#/routing/navigate';
import {
  accountHandler,
  infoHandler,
  notificationDetailsModalHandler,
  notificationDetailsModalStateHandler,
  notificationsPreviewHandler,
} from '#/state/account';
import { getToasts } from '#/state/framework';
import { cancelRestructFormHandler } from '#/state/portfolio';
import { closeSmsDialog } from '#/state/sms';
import { accountDetails } from '#sandbox/world/accountDetails';
import { EVENT, eventsOf } from '#sandbox/world/events';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { CancelRestructScreen } from './CancelRestructScreen';

const platform = useSandbox();
useLog();

const ROUTE = '/invest/api/portfolio/loans/{loan_id}/cancel_restruct';

/** The screen on its route, with the properties that a navigator gives it. */
function RefusalRoute() {
  const props = { route: useRoute(), navigation: useNavigation() };
  return <CancelRestructScreen {...(props as ScreenProps<'cancel-restruct'>)} />;
}

const press = (text: string) => fireEvent.press(screen.getByText(text));
const isScreenOpen = () => screen.queryByText('Всё равно отказаться') !== null;
const sentRefusals = () =>
  platform.current.requests.filter(({ path }) => path.endsWith('restruct'));

/** Refuses new terms from the event that told of them, up to the window that asks for a code. */
async function refuse() {
  const [account] = platform.current.world.accounts;
  const claim = eventsOf(account).find(({ event_type }) => event_type === EVENT.claim)!;
  const app = await renderScreen(
    {},
    // Without this, the app's navigator would take itself for one inside the route around it.
    <NavigationRouteContext value={undefined}>
      <Stack
        screens={{ home: <NotificationDetailsModal />, 'cancel-restruct': <RefusalRoute /> }}
      />
      <SmsCodeApproveModal allowRetry />
    </NavigationRouteContext>,
  );
  app.dispatch(infoHandler.fetch());
  await waitFor(() => expect(infoHandler.ready(app.store.getState())).toBe(true));
  app.dispatch(notificationDetailsModalStateHandler.update({ notification_id: claim.id }));
  app.dispatch(notificationDetailsModalHandler.open());
  fireEvent.press(await screen.findByText('Отказаться'));
  await screen.findByText('Всё равно отказаться');
  press('Всё равно отказаться');
  const field = await screen.findByLabelText('Код подтверждения');
  return { ...app, account, claim, field };
}

const enterCode = (field: Parameters<typeof fireEvent.changeText>[0]) =>
  fireEvent.changeText(field, platform.current.world.sms.at(-1)?.code);

const button = (name: string) => screen.getByRole('button', { name });

it('a refusal confirmed by a code closes the screen, leaves the debt to the investor, and is not offered again', async () => {
  const { account, claim, dispatch, field, store } = await refuse();
  enterCode(field);
  await waitFor(() => expect(isScreenOpen()).toBe(false));
  expect(getToasts(store.getState())).toEqual([
    expect.objectContaining({ title: 'Отказ от реструктуризации успешно произведён' }),
  ]);
  const { loan_id } = claim;
  expect(eventsOf(account)[0]).toMatchObject({ event_type: EVENT.default, loan_id });
  expect(sentRefusals().map(({ body }) => body)).toEqual([
    { loan_id: claim.id, sms_id: expect.any(String) },
  ]);
  dispatch(notificationDetailsModalHandler.open());
  expect(button('Отказаться')).toBeDisabled();
});

it.each([
  ['a refusal', {}],
  ['a refusal whose answer is lost', { lose: 'answer' } as const],
])('%s shows as a loss in the balance and the events, and ends with a success', async (_, how) => {
  const { account, claim, dispatch, field, store } = await refuse();
  const balance = () => accountHandler.selector(store.getState())?.balance;
  const newest = () => notificationsPreviewHandler.selector(store.getState())[0];
  dispatch(accountHandler.fetch());
  dispatch(notificationsPreviewHandler.fetch());
  await waitFor(() => expect([balance(), newest()]).not.toContain(undefined));

  platform.current.interfere(`POST ${ROUTE}`, how);
  enterCode(field);
  await waitFor(() =>
    expect(newest()).toMatchObject({ event_type: EVENT.default, loan_id: claim.loan_id }),
  );
  await waitFor(() => expect(balance()).toEqual(accountDetails(account).balance));
  // The event proves that the refusal was accepted, even if its answer was lost.
  await waitFor(() => expect(isScreenOpen()).toBe(false));
});

it('sends nothing without a code, and shows why the platform declines a refusal', async () => {
  const { dispatch, store } = await refuse();
  dispatch(closeSmsDialog());
  await waitFor(() =>
    expect(cancelRestructFormHandler.formSubmitting(store.getState())).toBe(false),
  );
  expect([isScreenOpen(), sentRefusals()]).toEqual([true, []]);

  platform.current.interfere(`POST ${ROUTE}`, { body: { status: 'error', error: 'Уже поздно' } });
  press('Всё равно отказаться');
  enterCode(await screen.findByLabelText('Код подтверждения'));
  await screen.findByText('Уже поздно');
  expect(isScreenOpen()).toBe(true);
});

it('the code for one loan can not be entered once a notification has led to another loan', async () => {
  await refuse();
  act(() => void navigate('cancel-restruct', { loan_id: 1 }));
  await waitFor(() => expect(screen.queryByLabelText('Код подтверждения')).toBeNull());
  expect([isScreenOpen(), sentRefusals()]).toEqual([true, []]);
});

it.each([
  ['success', {}, ['Отказ от реструктуризации успешно произведён: …']],
  [
    'failure',
    { body: { status: 'error', error: 'Уже поздно' } },
    ['Отказ от реструктуризации: …: Уже поздно'],
  ],
])('the late %s of a refusal leaves the screen for another loan alone', async (_, how, toasts) => {
  const { store, field, claim } = await refuse();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(`POST ${ROUTE}`, { hold, ...how });
  enterCode(field);
  await waitFor(() => expect(sentRefusals()).toHaveLength(1));
  act(() => navigateBack());
  act(() => void navigate('cancel-restruct', { loan_id: 1 }));
  expect(button('Всё равно отказаться')).toBeEnabled();

  release();
  await waitFor(() =>
    expect(cancelRestructFormHandler.formSubmitting(store.getState(), claim.id)).toBe(false),
  );
  expect([isScreenOpen(), screen.queryByText('Уже поздно')]).toEqual([true, null]);
  const titles = getToasts(store.getState()).map(({ title }) => title.replace(/: [^:]+/, ': …'));
  expect(titles).toEqual(toasts);
});

it('an investor who is here again when a refusal turns out to be done cannot send it a second time', async () => {
  const { field, claim } = await refuse();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(`POST ${ROUTE}`, { hold, lose: 'answer' });
  enterCode(field);
  await waitFor(() => expect(sentRefusals()).toHaveLength(1));
  act(() => navigateBack());
  act(() => void navigate('cancel-restruct', { loan_id: claim.id }));
  release();
  await waitFor(() => expect(button('Всё равно отказаться')).not.toBeBusy());
  expect(button('Всё равно отказаться')).toBeDisabled();
});
