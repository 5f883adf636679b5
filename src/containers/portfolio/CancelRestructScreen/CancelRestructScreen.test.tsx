import { NavigationRouteContext, useNavigation, useRoute } from '@react-navigation/native';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { NotificationDetailsModal } from '#/containers/home/HomeScreen/Notifications/NotificationDetailsModal';
import { SmsCodeApproveModal } from '#/containers/signIn/SmsCode/SmsCodeApproveModal';
import type { ScreenProps } from '#/navigation/navigate';
import {
  infoHandler,
  notificationDetailsModalHandler,
  notificationDetailsModalStateHandler,
} from '#/state/account';
import { getToasts } from '#/state/framework';
import { cancelRestructFormHandler } from '#/state/portfolio';
import { closeSmsDialog } from '#/state/sms';
import { EVENT, eventsOf } from '#sandbox/world/events';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { useLog, useSandbox } from '#test/testStore';

import { CancelRestructScreen } from './CancelRestructScreen';

const platform = useSandbox();
useLog();

const ROUTE = '/invest/api/portfolio/loans/{loan_id}/cancel_restruct';

function Refusal() {
  const props = { route: useRoute(), navigation: useNavigation() };
  return <CancelRestructScreen {...(props as ScreenProps<'cancel-restruct'>)} />;
}

const press = (text: string) => fireEvent.press(screen.getByText(text));
const isShown = () => screen.queryByText('Всё равно отказаться') !== null;
const sent = () => platform.current.requests.filter(({ path }) => path.endsWith('restruct'));

/** The investor has read of new terms, and is asked whether they really refuse them. */
async function refuse() {
  const [account] = platform.current.world.accounts;
  const claim = eventsOf(account).find(({ event_type }) => event_type === EVENT.claim)!;
  const app = await renderScreen(
    {},
    // The navigator is the app's own, and stands on no route.
    <NavigationRouteContext value={undefined}>
      <Stack screens={{ home: <NotificationDetailsModal />, 'cancel-restruct': <Refusal /> }} />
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

const answer = (field: Parameters<typeof fireEvent.changeText>[0]) =>
  fireEvent.changeText(field, platform.current.world.sms.at(-1)?.code);

it('a refusal confirmed by a code leaves the debt to the investor, and is an event at once', async () => {
  const { account, claim, field, store } = await refuse();
  answer(field);
  await waitFor(() => expect(isShown()).toBe(false));
  expect(getToasts(store.getState())).toEqual([
    expect.objectContaining({ title: 'Отказ от реструктуризации успешно произведён' }),
  ]);
  const { loan_id } = claim;
  expect(eventsOf(account)[0]).toMatchObject({ event_type: EVENT.default, loan_id });
  expect(sent().map(({ body }) => body)).toEqual([
    { loan_id: claim.id, sms_id: expect.any(String) },
  ]);
});

it('says why a refusal is not taken, and sends nothing without a code', async () => {
  const { dispatch, store } = await refuse();
  dispatch(closeSmsDialog());
  await waitFor(() =>
    expect(cancelRestructFormHandler.formSubmitting(store.getState())).toBe(false),
  );
  expect([isShown(), sent()]).toEqual([true, []]);

  platform.current.interfere(`POST ${ROUTE}`, { body: { status: 'error', error: 'Уже поздно' } });
  press('Всё равно отказаться');
  answer(await screen.findByLabelText('Код подтверждения'));
  await screen.findByText('Уже поздно');
  expect(isShown()).toBe(true);
});
