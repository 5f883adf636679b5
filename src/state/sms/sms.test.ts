import { showAlert } from '#/platform/alert';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { logout, tokenHandler } from '../auth';
import { provideTokens } from '../auth/tokenProvider';
import { assembleDuck, isFormValid, simpleFormHandler, UNEXPECTED_FAILURE } from '../framework';
import { changeForm, mountField } from '../framework/form/formState';
import { pinCodeModalHandler, pinCodeSetupModalHandler } from '../pin-code';

import {
  closeSmsDialog,
  confirmSmsDialog,
  form,
  getSmsState,
  retrySmsDialog,
  useSmsDialog,
} from './';

jest.mock('#/platform/alert', () => ({ showAlert: jest.fn() }));

const SEND = 'POST /invest/api/sms/send_code';
const VERIFY = 'POST /invest/api/sms/verify_code';
const PHONE = '79160000017';
const PASSWORD = 'investor';

const platform = useSandbox();
const lines = useLog();
beforeEach(() => {
  provideTokens();
  jest.mocked(showAlert).mockClear();
});
afterEach(() => {
  globalThis.store = undefined;
});

const sent: object[] = [];
const operation = simpleFormHandler(
  'tested',
  'operation',
  async (values: object) => {
    sent.push(values);
    return { status: 'OK' };
  },
  { onBeforeSubmit: useSmsDialog('login', { phoneSelector: () => PHONE }) },
);

const asked = (route: string) =>
  platform.current.requests.filter(({ method, path }) => `${method} ${path}` === route);

const lastCode = () => platform.current.world.sms.at(-1)?.code ?? '';
const wrongCode = () => (lastCode() === '1111' ? '2222' : '1111');

const session = { access: 'a', refresh: 'r', createdDate: null };

/** An operation that needs a code has just been submitted. */
async function submit({ isSignedIn = false } = {}) {
  const app = await startStore(assembleDuck('tested', [operation]));
  const { store, until } = app;
  globalThis.store = store;
  sent.length = 0;
  if (isSignedIn) {
    store.dispatch(tokenHandler.update(session));
  }
  const start = (more: object = {}) =>
    store.dispatch(operation.submit({ username: PHONE, password: PASSWORD, ...more }));
  start();
  return {
    ...app,
    start,
    sms: () => getSmsState(store.getState()),
    error: () => operation.formError(store.getState()),
    opened: () => until((state) => getSmsState(state).isOpen),
    over: () => until((state) => !operation.formSubmitting(state)),
    type(code: string) {
      store.dispatch(changeForm('sms', 'code', code));
      store.dispatch(confirmSmsDialog(form.formValues(store.getState())));
    },
    typed: () => form.formValues(store.getState()).code,
  };
}

it('an operation goes on with the id of the code that was confirmed, and no trace of the code', async () => {
  const { opened, over, sms, type, typed } = await submit();
  await opened();
  expect(sms()).toMatchObject({ phone: PHONE });
  const code = lastCode();
  type(code);
  await over();

  expect(sms()).toEqual({});
  expect(typed()).toBeUndefined();
  const { sms_id } = sent[0] as { sms_id: string };
  expect(sent).toEqual([{ username: PHONE, password: PASSWORD, sms_id }]);
  expect(platform.current.world.takeSmsProof(sms_id, 'login', PHONE)).toBe(true);

  const [request] = asked(SEND);
  expect(request?.headers).toMatchObject({ 'x-integrity-token': expect.stringMatching(/^\d{6}$/) });
  expect(request?.headers).not.toHaveProperty('authorization');
  const log = JSON.stringify(lines);
  expect(log).toContain('SMS CONFIRM');
  expect(log).not.toMatch(new RegExp(`${PASSWORD}|"${code}"|${sms_id}`));
});

it('a wrong code is taken out of the field; the next one may be right', async () => {
  const { opened, over, sms, store, type, typed, until } = await submit();
  await opened();
  type(wrongCode());
  await until((state) => getSmsState(state).error);
  expect(sms()).toMatchObject({
    isOpen: true,
    loading: false,
    error: 'Неверный код подтверждения',
  });
  expect(typed()).toBeUndefined();

  store.dispatch(changeForm('sms', 'code', '1'));
  expect(sms().error).toBeUndefined();
  type(lastCode());
  await over();
  expect(sent).toHaveLength(1);
});

it('a code that is refused stays in the field, with the reason', async () => {
  const { opened, sms, type, typed, until } = await submit();
  await opened();
  platform.current.interfere(VERIFY, { body: { status: 'error', error: 'Код устарел' } });
  type('1234');
  await until((state) => getSmsState(state).error);
  expect(sms()).toMatchObject({ isOpen: true, error: 'Код устарел' });
  expect(typed()).toBe('1234');
});

it('asks for no code where none is needed, or one is confirmed already', async () => {
  platform.current.world.accounts[0].withoutSms = true;
  const { over, actions, start } = await submit();
  await over();
  expect(asked(SEND)).toHaveLength(1);
  start({ sms_id: 'confirmed' });
  await over();
  expect(asked(SEND)).toHaveLength(1);

  const values = { username: PHONE, password: PASSWORD };
  expect(sent).toEqual([values, { ...values, sms_id: 'confirmed' }]);
  expect(JSON.stringify(actions)).not.toContain('isOpen');
});

it('while another code is on its way, nothing else counts, and only the new one is right', async () => {
  const { opened, over, sms, store, type, until } = await submit();
  await opened();
  const { smsId } = sms();
  const oldCode = lastCode();
  platform.current.interfere(SEND, { delay: 50 });
  store.dispatch(retrySmsDialog());
  store.dispatch(closeSmsDialog());
  store.dispatch(retrySmsDialog());
  type(oldCode);
  await until((state) => getSmsState(state).smsId !== smsId);
  expect(asked(SEND)).toHaveLength(2);
  expect(asked(VERIFY)).toHaveLength(0);

  type(lastCode());
  await over();
  expect(asked(VERIFY)[0]?.body).toMatchObject({ sms_id: (sent[0] as { sms_id: string }).sms_id });
});

describe.each([
  ['the investor signs out', logout()],
  ['another account signs in', tokenHandler.update({ ...session, access: 'b' })],
  ['the PIN is asked for', pinCodeModalHandler.update({ isOpen: true })],
  ['a PIN is to be chosen', pinCodeSetupModalHandler.update({ isOpen: true })],
  ['the window is closed', closeSmsDialog()],
])('when %s', (_, action) => {
  it('an operation that waits for its code is called off', async () => {
    const { error, opened, over, sms, store } = await submit({ isSignedIn: true });
    await opened();
    store.dispatch(action);
    await over();
    expect([sms(), sent, error() ?? null]).toEqual([{}, [], null]);
  });
});

it('a session that ends before the code was sent takes the window with it', async () => {
  platform.current.interfere(SEND, { delay: 30 });
  const { over, sms, store } = await submit({ isSignedIn: true });
  store.dispatch(logout());
  await over();
  await eventually(() => asked(SEND).length === 1);
  await answered(asked(SEND)[0]);
  expect([sms(), sent]).toEqual([{}, []]);
});

it('a new dialog takes the place of the one under way', async () => {
  const { opened, over, sms, store, type, until } = await submit();
  await opened();
  const { smsId } = sms();
  const other = globalThis.store?.runSaga(() =>
    useSmsDialog('reset-pass', { phoneSelector: () => PHONE })({ phone: PHONE }),
  );
  await over();
  expect(sms()).toEqual({});
  await until((state) => getSmsState(state).isOpen);
  expect(sms().smsId).not.toBe(smsId);
  type(lastCode());
  expect(await other).toEqual({ phone: PHONE, sms_id: expect.any(String) });
  expect(sent).toEqual([]);
  expect(store.getState().sms).toEqual({ sms: {} });
});

it('a visitor whose connection was lost goes on where they were', async () => {
  const { opened, over, store, type } = await submit();
  await opened();
  // As the revalidation does when the connection is back, and nobody is signed in.
  store.dispatch(logout());
  type(lastCode());
  await over();
  expect(sent).toHaveLength(1);
});

const REFUSAL = 'Слишком много запросов';

it.each([
  ['a code is refused', SEND, { body: { status: 'error', error: REFUSAL } }, REFUSAL, 1],
  ['the server fails to send one', SEND, { status: 500 }, UNEXPECTED_FAILURE, 1],
  ['the server fails to verify it', VERIFY, { status: 500 }, UNEXPECTED_FAILURE, 0],
  ['the server answers with nonsense', VERIFY, { body: {} }, UNEXPECTED_FAILURE, 0],
])('when %s, the operation fails and the form says so', async (_, route, how, text, alerts) => {
  platform.current.interfere(route, how);
  const { error, opened, over, sms, type } = await submit();
  if (route === VERIFY) {
    await opened();
    type(lastCode());
  }
  await over();
  expect([error(), sms(), sent]).toEqual([text, {}, []]);
  expect(showAlert).toHaveBeenCalledTimes(alerts);
});

it.each([
  ['1234', true],
  [' 12345678 ', true],
  ['jest', true],
  ['', false],
  ['123', false],
  ['12345', false],
  ['12-4', false],
])('takes %j for a code: %s', async (code, isValid) => {
  const { store } = await startStore({});
  store.dispatch(mountField('sms', 'code'));
  store.dispatch(changeForm('sms', 'code', code));
  expect(isFormValid(store.getState(), 'sms')).toBe(isValid);
});
