import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { navigate, navigateBack } from '#/routing/navigate';
import { getSmsState, useSmsDialog } from '#/state/sms';
import { onBothSystems } from '#test/onBothSystems';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { eventually, settled, useLog, useSandbox } from '#test/testStore';

import { SmsCodeApproveModal } from './SmsCodeApproveModal';

const PHONE = '79160000017';
const SEND = '/invest/api/sms/send_code';
const VERIFY = '/invest/api/sms/verify_code';

const platform = useSandbox();
useLog();

const requestsTo = (path: string) => platform.current.requests.filter((one) => one.path === path);
const lastCode = () => platform.current.world.sms.at(-1)?.code ?? '';

const field = () => screen.getByLabelText('Код подтверждения');

/** Types key by key, and leaves out what the field doesn't accept. */
function type(text: string) {
  for (const key of text) {
    fireEvent.changeText(field(), `${field().props.value}${key}`);
  }
}

const SCREENS = { home: <></>, withdraw: <></>, faq: <></>, Network: <></> };

async function askForCode() {
  const { store } = await renderScreen(
    {},
    <>
      <Stack screens={SCREENS} />
      <SmsCodeApproveModal allowRetry />
    </>,
  );
  act(() => void navigate('withdraw'));
  const outcome = store.runSaga(() =>
    useSmsDialog('reset-pass', { phoneSelector: () => PHONE })({ phone: PHONE }),
  );
  await screen.findByText('+7 (916) 000-00-17');
  return { outcome, sms: () => getSmsState(store.getState()) };
}

onBothSystems(() => {
  it('sends the code after its fourth digit, and closes', async () => {
    const { outcome } = await askForCode();
    const code = lastCode();
    type(code.slice(0, 3));
    expect(field().props.value).toBe(code.slice(0, 3));
    type(`${code[3]}5`);
    await act(async () => expect(await outcome).toHaveProperty('sms_id'));
    expect(requestsTo(VERIFY).map(({ body }) => body)).toEqual([expect.objectContaining({ code })]);
    expect(screen.queryByLabelText('Код подтверждения')).not.toBeOnTheScreen();
  });

  it('hides while the connection is lost, and keeps what was typed', async () => {
    await askForCode();
    type('12');
    act(() => void navigate('Network'));
    expect(screen.queryByLabelText('Код подтверждения')).not.toBeOnTheScreen();
    act(() => navigateBack());
    expect(field().props.value).toBe('12');
  });

  it('sends a refused code only once', async () => {
    await askForCode();
    platform.current.interfere(`POST ${VERIFY}`, {
      body: { status: 'error', error: 'Код устарел' },
    });
    type('1234');
    await screen.findByText('Код устарел');
    await act(() => settled(50));
    expect(field().props.value).toBe('1234');
    expect(requestsTo(VERIFY)).toHaveLength(1);
  });
});

it('another code can be requested after a minute, but not before', async () => {
  const { sms } = await askForCode();
  const { smsId } = sms();
  fireEvent.press(screen.getByText(/^Отправить код повторно через/));
  expect(requestsTo(SEND)).toHaveLength(1);

  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 61_000);
  platform.current.interfere(`POST ${SEND}`, { delay: 50 });
  fireEvent.press(await screen.findByText('Выслать код повторно'));
  type('1234');
  await act(() => eventually(() => sms().smsId !== smsId));
  await waitFor(() => screen.getByText(/^Отправить код повторно через/));

  // The code that was typed during the request is sent with the new id.
  await act(() => eventually(() => requestsTo(VERIFY).length === 1));
  expect(requestsTo(VERIFY)[0]?.body).toMatchObject({ code: '1234', sms_id: sms().smsId });
});

it.each([
  ['leave the screen that has asked for it', () => navigateBack()],
  ['open another one over it', () => void navigate('faq')],
])('the window closes when investors %s, even while their code is checked', async (_, move) => {
  const { outcome } = await askForCode();
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(`POST ${VERIFY}`, { hold });
  type(lastCode());
  await act(() => eventually(() => requestsTo(VERIFY).length === 1));
  act(move);
  expect(screen.queryByLabelText('Код подтверждения')).not.toBeOnTheScreen();
  release();
  // Without a confirmed code, the operation isn't sent.
  await act(async () => expect(await outcome).toBeUndefined());
});
