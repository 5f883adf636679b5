/*
 * Tests the SMS confirmation from the outside: a form whose submit needs a code runs in a started
 * app against a sandbox platform. `submitOperation` starts the app and submits the form at once,
 * so whatever disturbs the sending of the code has to be set up before it. The tests then act as
 * the window would, by dispatching its actions, and compare three things: the window's state, the
 * requests that the platform received and the values in `carriedOut`. That array is shared by all
 * tests and emptied at each start.
 */
import { startApp } from '#test/startApp';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { logout, tokenHandler } from '../auth';
import {
  assembleDuck,
  getToasts,
  isFormValid,
  simpleFormHandler,
  UNEXPECTED_FAILURE,
} from '../framework';
import { changeForm, mountField } from '../framework/form/formState';
import { networkState } from '../network';
import { pinCodeModalHandler, pinCodeSetupModalHandler } from '../pin-code';

import {
  closeSmsDialog,
  confirmSmsDialog,
  form,
  getSmsState,
  retrySmsDialog,
  useSmsDialog,
} from './';

const SEND_CODE = 'POST /invest/api/sms/send_code';
const VERIFY_CODE = 'POST /invest/api/sms/verify_code';
const PHONE = '79160000017';
const PASSWORD = 'investor';

const platform = useSandbox();
const lines = useLog();

/** The values with which the operation below was carried out. It has to be confirmed by SMS. */
const carriedOut: object[] = [];
/**
 * The operation succeeds whenever it is reached, so an entry in `carriedOut` proves that the SMS
 * step let the values through.
 */
const operation = simpleFormHandler(
  'tested',
  'operation',
  async (values: object) => {
    carriedOut.push(values);
    return { status: 'OK' };
  },
  { onBeforeSubmit: useSmsDialog('login', { phoneSelector: () => PHONE }) },
);

const requestsTo = (route: string) =>
  platform.current.requests.filter(({ method, path }) => `${method} ${path}` === route);

const lastCode = () => platform.current.world.sms.at(-1)?.code ?? '';
/**
 * Differs from the last code in either case: if that is 1111, this gives 2222, otherwise 1111.
 * Both have four digits, so they pass the form's check and are refused only by the platform.
 */
const wrongCode = () => (lastCode() === '1111' ? '2222' : '1111');

const session = { access: 'a', refresh: 'r', createdDate: null };

/** Starts the app and submits the operation. */
async function submitOperation({ isSignedIn = false } = {}) {
  const app = await startApp(assembleDuck('tested', [operation]));
  const { store, until } = app;
  // Emptied in place, because the operation keeps pushing to this same array.
  carriedOut.length = 0;
  if (isSignedIn) {
    // This has to come before the submit, since the dialog notes at its start whose operation it
    // is.
    store.dispatch(tokenHandler.update(session));
  }
  const submitAgain = (more: object = {}) =>
    store.dispatch(operation.submit({ username: PHONE, password: PASSWORD, ...more }));
  submitAgain();
  return {
    ...app,
    submitAgain,
    /** The state of the window that asks for the code; empty while it is closed. */
    smsWindow: () => getSmsState(store.getState()),
    error: () => operation.formError(store.getState()),
    windowOpens: () => until((state) => getSmsState(state).isOpen),
    operationEnds: () => until((state) => !operation.formSubmitting(state)),
    // Takes the same path as the window: the code is written to the form, and what is submitted is
    // read back from there.
    enterCode(code: string) {
      store.dispatch(changeForm('sms', 'code', code));
      store.dispatch(confirmSmsDialog(form.formValues(store.getState())));
    },
    codeInField: () => form.formValues(store.getState()).code,
  };
}

it('an operation goes on with the id of the confirmed code, and the code itself is kept nowhere', async () => {
  const { windowOpens, operationEnds, smsWindow, enterCode, codeInField } = await submitOperation();
  await windowOpens();
  expect(smsWindow()).toMatchObject({ phone: PHONE });
  const code = lastCode();
  enterCode(code);
  await operationEnds();

  // The dialog clears the window and its form when it ends, whatever the outcome.
  expect(smsWindow()).toEqual({});
  expect(codeInField()).toBeUndefined();
  const { sms_id } = carriedOut[0] as { sms_id: string };
  expect(carriedOut).toEqual([{ username: PHONE, password: PASSWORD, sms_id }]);
  // The platform itself accepts the id as proof for this action and this phone number.
  expect(platform.current.world.takeSmsProof(sms_id, 'login', PHONE)).toBe(true);

  const [request] = requestsTo(SEND_CODE);
  expect(request?.headers).toMatchObject({ 'x-integrity-token': expect.stringMatching(/^\d{6}$/) });
  // The operation was submitted by a visitor, so there is no token to send.
  expect(request?.headers).not.toHaveProperty('authorization');
  const log = JSON.stringify(lines);
  expect(log).toContain('SMS CONFIRM');
  // The code is searched for in quotes, because its bare digits could also occur inside some other
  // number.
  expect(log).not.toMatch(new RegExp(`${PASSWORD}|"${code}"|${sms_id}`));
});

it('a wrong code is removed from the field, and the next one can be right', async () => {
  const { windowOpens, operationEnds, smsWindow, store, enterCode, codeInField, until } =
    await submitOperation();
  await windowOpens();
  enterCode(wrongCode());
  await until((state) => getSmsState(state).error);
  // The saga empties the field before it sets the error. The other way round, the change of the
  // field would remove the error at once.
  expect(smsWindow()).toMatchObject({
    isOpen: true,
    loading: false,
    error: 'Неверный код подтверждения',
  });
  expect(codeInField()).toBeUndefined();

  // One digit is no valid code yet, but any change of the form is enough to remove the error.
  store.dispatch(changeForm('sms', 'code', '1'));
  expect(smsWindow().error).toBeUndefined();
  enterCode(lastCode());
  await operationEnds();
  expect(carriedOut).toHaveLength(1);
});

it.each([
  ['the reason given', 'Код устарел', 'Код устарел'],
  ['a general text if the reason is no text', { code: 7 }, UNEXPECTED_FAILURE],
])('a code refused for another reason stays in the field, with %s', async (_, reason, message) => {
  const { windowOpens, smsWindow, enterCode, codeInField, until } = await submitOperation();
  await windowOpens();
  platform.current.interfere(VERIFY_CODE, { body: { status: 'error', error: reason } });
  enterCode('1234');
  await until((state) => getSmsState(state).error);
  expect(smsWindow()).toMatchObject({ isOpen: true, error: message });
  // Only the answer `invalid` empties the field. With `error`, the same code can be submitted
  // again.
  expect(codeInField()).toBe('1234');
});

it('no code is asked for if none is needed, or if one was confirmed before', async () => {
  platform.current.world.accounts[0].withoutSms = true;
  const { operationEnds, actions, submitAgain } = await submitOperation();
  await operationEnds();
  // One request is still needed, because it is the platform's answer that says no code is
  // required.
  expect(requestsTo(SEND_CODE)).toHaveLength(1);
  // Values that already have an `sms_id` are returned before a dialog is started, so the count of
  // requests stays at one.
  submitAgain({ sms_id: 'confirmed' });
  await operationEnds();
  expect(requestsTo(SEND_CODE)).toHaveLength(1);

  const values = { username: PHONE, password: PASSWORD };
  expect(carriedOut).toEqual([values, { ...values, sms_id: 'confirmed' }]);
  // Looks through the actions as well as the final state, so a window that opened only for a
  // moment would be noticed.
  expect(JSON.stringify(actions)).not.toContain('isOpen');
});

it('while a new code is being sent, the window ignores the buttons and the old code', async () => {
  const { windowOpens, operationEnds, smsWindow, store, enterCode, until } =
    await submitOperation();
  await windowOpens();
  const { smsId } = smsWindow();
  const oldCode = lastCode();
  // The delay keeps the second request pending while the next four lines press the buttons and
  // enter the old code.
  platform.current.interfere(SEND_CODE, { delay: 50 });
  store.dispatch(retrySmsDialog());
  store.dispatch(closeSmsDialog());
  store.dispatch(retrySmsDialog());
  enterCode(oldCode);
  // The old id stays in the state until the new one arrives, so a changed id means that the new
  // code was sent.
  await until((state) => getSmsState(state).smsId !== smsId);
  // One request from the submit and one from the first retry. The second retry found nobody
  // listening.
  expect(requestsTo(SEND_CODE)).toHaveLength(2);
  expect(requestsTo(VERIFY_CODE)).toHaveLength(0);

  enterCode(lastCode());
  await operationEnds();
  expect(requestsTo(VERIFY_CODE)[0]?.body).toMatchObject({
    sms_id: (carriedOut[0] as { sms_id: string }).sms_id,
  });
});

// The closed window is heard by the saga that awaits the code, the other events by what races
// against it. Either way the dialog returns undefined, which makes the form give up its submit
// instead of failing.
it.each([
  ['the investor signs out', logout()],
  ['another account signs in', tokenHandler.update({ ...session, access: 'b' })],
  ['the PIN is asked for', pinCodeModalHandler.update({ isOpen: true })],
  ['a PIN is to be chosen', pinCodeSetupModalHandler.update({ isOpen: true })],
  ['the window is closed', closeSmsDialog()],
])(
  'an operation that waits for its code is cancelled without an error if %s',
  async (_, action) => {
    // The session matters here: for a visitor, signing out wouldn't change the holder, and the
    // dialog would go on waiting.
    const { error, windowOpens, operationEnds, smsWindow, store } = await submitOperation({
      isSignedIn: true,
    });
    await windowOpens();
    store.dispatch(action);
    await operationEnds();
    expect([smsWindow(), carriedOut, error() ?? null]).toEqual([{}, [], null]);
  },
);

it('no window opens if the investor signs out before the code was sent', async () => {
  platform.current.interfere(SEND_CODE, { delay: 30 });
  const { operationEnds, smsWindow, store } = await submitOperation({ isSignedIn: true });
  store.dispatch(logout());
  await operationEnds();
  // The operation ends without waiting for the platform. The test therefore waits until the
  // request has arrived and been answered, to show that even a late answer opens no window.
  await eventually(() => requestsTo(SEND_CODE).length === 1);
  await answered(requestsTo(SEND_CODE)[0]);
  expect([smsWindow(), carriedOut]).toEqual([{}, []]);
});

it('a second operation that needs a code cancels the first one', async () => {
  const { windowOpens, operationEnds, smsWindow, store, enterCode, until } =
    await submitOperation();
  await windowOpens();
  const { smsId } = smsWindow();
  // Runs the step directly as a saga, without a form, so its return value can be compared below.
  const secondOperation = globalThis.store?.runSaga(() =>
    useSmsDialog('reset-pass', { phoneSelector: () => PHONE })({ phone: PHONE }),
  );
  await operationEnds();
  // The first dialog has cleared the window, and the second one is still having its code sent.
  expect(smsWindow()).toEqual({});
  await until((state) => getSmsState(state).isOpen);
  expect(smsWindow().smsId).not.toBe(smsId);
  enterCode(lastCode());
  expect(await secondOperation).toEqual({ phone: PHONE, sms_id: expect.any(String) });
  expect(carriedOut).toEqual([]);
  // The second dialog cleans up after itself too, so nothing of either remains.
  expect(store.getState().sms).toEqual({ sms: {} });
});

it('a visitor whose connection was lost can still enter the code', async () => {
  const { windowOpens, operationEnds, store, enterCode } = await submitOperation();
  await windowOpens();
  // When the connection is back, the app also "signs out" visitors.
  store.dispatch(logout());
  enterCode(lastCode());
  await operationEnds();
  expect(carriedOut).toHaveLength(1);
});

const REFUSAL = 'Слишком много запросов';
/**
 * Matches only the beginning of the text, which the dialog's module doesn't export.
 */
const SEND_FAILURE = /^Ошибка отправки SMS, пожалуйста подождите 1 минуту/;

// Failures to send reach the form as an error with a text and raise no toast. Failures to verify
// are unexpected errors, which give the general text and one toast.
it.each([
  {
    name: 'the platform refuses to send a code',
    route: SEND_CODE,
    how: { body: { status: 'error', error: REFUSAL } },
    message: REFUSAL,
  },
  {
    name: 'the platform refuses to send a code by the status of its answer',
    route: SEND_CODE,
    how: { status: 429, body: { error: REFUSAL } },
    message: REFUSAL,
  },
  {
    name: 'the platform fails to send a code',
    route: SEND_CODE,
    how: { status: 500 },
    message: expect.stringMatching(SEND_FAILURE),
  },
  {
    name: 'the request for a code is lost',
    route: SEND_CODE,
    how: { lose: 'request' } as const,
    message: expect.stringMatching(SEND_FAILURE),
  },
  {
    name: 'the platform fails to verify the code',
    route: VERIFY_CODE,
    how: { status: 500 },
    message: UNEXPECTED_FAILURE,
    toasts: 1,
  },
  {
    name: 'the platform answers the code with nonsense',
    route: VERIFY_CODE,
    how: { body: {} },
    message: UNEXPECTED_FAILURE,
    toasts: 1,
  },
])('the operation fails with a message if $name', async ({ route, how, message, toasts = 0 }) => {
  platform.current.interfere(route, how);
  const { error, windowOpens, operationEnds, smsWindow, enterCode, store } =
    await submitOperation();
  // Only in these cases does a window open at all. If the sending fails, the operation ends before
  // that.
  if (route === VERIFY_CODE) {
    await windowOpens();
    enterCode(lastCode());
  }
  await operationEnds();
  expect([error(), smsWindow(), carriedOut]).toEqual([message, {}, []]);
  expect(getToasts(store.getState())).toHaveLength(toasts);
});

it('a platform that is down while a code is asked for counts as down', async () => {
  platform.current.interfere(SEND_CODE, { status: 503 });
  const { operationEnds, store } = await submitOperation();
  await operationEnds();
  // The dialog catches the failed request to give it a text, so it has to report a status of 500
  // or more itself. Without that, the network state wouldn't learn of it.
  expect(networkState.selector(store.getState()).hasServerAccess).toBe(false);
});

// Spaces around the code are trimmed before the check, so ten characters with eight digits pass.
// After a "j", anything goes.
it.each([
  ['four digits are', '1234', true],
  ['eight digits between spaces are', ' 12345678 ', true],
  ['a tester\'s word with a "j" is', 'jest', true],
  ['an empty text is not', '', false],
  ['three digits are not', '123', false],
  ['five digits are not', '12345', false],
  ['digits with a hyphen are not', '12-4', false],
])('%s taken for a code', async (_, code, isValid) => {
  const { store } = await startApp();
  // No dialog is running here. The check is declared along with the form, so a mounted field with
  // a value is enough.
  store.dispatch(mountField('sms', 'code'));
  store.dispatch(changeForm('sms', 'code', code));
  expect(isFormValid(store.getState(), 'sms')).toBe(isValid);
});
