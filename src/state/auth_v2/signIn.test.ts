import { navigate } from '#/routing/navigate';
import { startApp } from '#test/startApp';
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

import { getTokenData, LOGOUT_ACTION, tokenHandler } from '../auth';
import { eventsQueueHandler } from '../events';
import { getToasts, UNEXPECTED_FAILURE } from '../framework';
import { closeSmsDialog, confirmSmsDialog, getSmsState } from '../sms';

import {
  AUTH_LOGIN,
  authScreenEmailFormHandler,
  authScreenPasswordFormHandler,
  authScreenPhoneFormHandler,
  authScreenResetPasswordFormHandler,
  AuthScreenAction,
  getRegistrationDoubt,
  initiateLogin,
  initiateRegister,
  lastSuccessLoginHandler,
  openResetPasswordForm,
} from './';

jest.mock('#/routing/navigate', () => ({
  ...jest.requireActual<object>('#/routing/navigate'),
  navigate: jest.fn(),
  navigateBack: jest.fn(),
  isInFront: () => true,
  navigatorReady: async () => {},
  navigationRef: { current: null },
}));

const platform = useSandbox();
const lines = useLog();

/** The phone number of an investor who signs in without an SMS code. */
const PHONE_WITHOUT_SMS = '79260000058';

/** Starts the app for a visitor. */
async function start() {
  const app = await startApp();
  const { dispatch } = app.store;
  const screenOpened = (name: string) =>
    eventually(() => jest.mocked(navigate).mock.calls.some(([route]) => route === name));
  /** Enters the right code into the SMS window, and returns it. */
  const confirmBySms = async () => {
    await app.until((state) => getSmsState(state).isOpen);
    const code = platform.current.world.sms.at(-1)?.code ?? '';
    dispatch(confirmSmsDialog({ code }));
    await app.until((state) => !getSmsState(state).isOpen);
    return code;
  };
  const enterPhone = (action: AuthScreenAction, phone: string) =>
    dispatch(authScreenPhoneFormHandler.submit({ action, values: { phone } }));
  return { ...app, dispatch, screenOpened, confirmBySms, enterPhone };
}

const NEW_PASSWORD = 'meadow-4242';

it('the log contains no password, code or token', async () => {
  const { dispatch, screenOpened, confirmBySms, enterPhone, until, countOf, store } = await start();
  dispatch(initiateLogin());
  enterPhone(AuthScreenAction.Login, '+7 916 000-00-17');
  await screenOpened('login-password');
  dispatch(openResetPasswordForm());
  const codes = [await confirmBySms()];
  await screenOpened('login-reset-password');
  dispatch(
    authScreenResetPasswordFormHandler.submit({ password1: NEW_PASSWORD, password2: NEW_PASSWORD }),
  );
  await until(() => countOf(authScreenResetPasswordFormHandler.SUCCESS));
  dispatch(authScreenPasswordFormHandler.submit({ password: NEW_PASSWORD }));
  codes.push(await confirmBySms());
  await until(() => countOf(AUTH_LOGIN));

  const { access, refresh } = getTokenData(store.getState());
  const logged = JSON.stringify(lines);
  for (const secret of [NEW_PASSWORD, access, refresh, ...codes.map((code) => `"${code}"`)]) {
    expect(logged).not.toContain(secret);
  }
});

it('a registration asks for the phone, its code and an e-mail address, and signs in', async () => {
  const { dispatch, screenOpened, confirmBySms, enterPhone, until, countOf, store } = await start();
  dispatch(lastSuccessLoginHandler.update({ name: 'Марина', phone: '79160000017' }));
  dispatch(initiateRegister());
  expect(authScreenPhoneFormHandler.formValues(store.getState())).toEqual({ phone: '+7' });
  enterPhone(AuthScreenAction.Register, '+79991234567');
  await confirmBySms();
  await screenOpened('login-email');
  dispatch(authScreenEmailFormHandler.submit({ email: 'new@example.org' }));
  await until(() => countOf(AUTH_LOGIN));
  expect(countOf(AUTH_LOGIN)).toBe(1);
  expect(eventsQueueHandler.selector(store.getState()).queue.map(({ name }) => name)).toEqual([
    'guest-investor--phone-input',
    'guest--sms-success',
    'investor--guest-registration',
    'investor--save-email',
  ]);
});

it.each([
  ['forgets the refresh token', { body: { access: 'a' } }, UNEXPECTED_FAILURE],
  ['gives a reason', { body: { detail: 'Аккаунт закрыт' } }, 'Аккаунт закрыт'],
  ["can't be reached", { lose: 'request' } as const, UNEXPECTED_FAILURE],
])('the password form shows an error if the platform %s', async (_, how, error) => {
  const { dispatch, enterPhone, until, countOf, store } = await start();
  platform.current.interfere('POST /invest/api/token/', how);
  enterPhone(AuthScreenAction.Login, PHONE_WITHOUT_SMS);
  dispatch(authScreenPasswordFormHandler.submit({ password: 'investor' }));
  await until(() => countOf(authScreenPasswordFormHandler.FAILED));
  expect(authScreenPasswordFormHandler.formError(store.getState())).toBe(error);
  expect(getTokenData(store.getState()).access).toBeNull();
});

it('the password form says why the platform sends no code', async () => {
  const { dispatch, enterPhone, until, store } = await start();
  const error = 'Слишком много запросов';
  platform.current.interfere('POST /invest/api/sms/send_code', {
    body: { status: 'error', error },
  });
  enterPhone(AuthScreenAction.Login, '+79160000017');
  dispatch(authScreenPasswordFormHandler.submit({ password: 'investor' }));
  await until(authScreenPasswordFormHandler.formError);
  expect(authScreenPasswordFormHandler.formError(store.getState())).toBe(error);
});

it('the e-mail form shows an error if the platform registers somebody without giving tokens', async () => {
  const { dispatch, enterPhone, confirmBySms, screenOpened, until, countOf, store } = await start();
  platform.current.interfere('POST /invest/api/auth/register', {
    body: { status: 'OK', data: {} },
  });
  enterPhone(AuthScreenAction.Register, '8 (999) 123-45-67');
  await confirmBySms();
  await screenOpened('login-email');
  dispatch(authScreenEmailFormHandler.submit({ email: 'new@example.org' }));
  await until(() => countOf(authScreenEmailFormHandler.FAILED));
  expect(authScreenEmailFormHandler.formError(store.getState())).toMatch(
    /^Непредвиденная ошибка.*\nВозможно, аккаунт уже создан/,
  );
  expect(countOf(AUTH_LOGIN)).toBe(0);
});

it('a new investor who is signed out before they see their account learns how to get into it', async () => {
  const { dispatch, enterPhone, confirmBySms, screenOpened, until, countOf, store } = await start();
  platform.current.interfere('POST /invest/api/token/refresh/', { lose: 'answer', times: 1 });
  enterPhone(AuthScreenAction.Register, '8 (999) 123-45-67');
  await confirmBySms();
  await screenOpened('login-email');
  dispatch(authScreenEmailFormHandler.submit({ email: 'new@example.org' }));
  await until(() => countOf(LOGOUT_ACTION));
  await until((state) => getToasts(state).length > 0);
  expect(getToasts(store.getState())[0]?.title).toMatch(/«Забыли пароль\?»/);
});

it('a lost registration casts no doubt on one with another phone number', async () => {
  const { dispatch, enterPhone, confirmBySms, screenOpened, until, countOf, store } = await start();
  let lose = () => {};
  platform.current.interfere('POST /invest/api/auth/register', {
    hold: new Promise<void>((resolve) => (lose = resolve)),
    lose: 'answer',
  });
  enterPhone(AuthScreenAction.Register, '8 (999) 123-45-67');
  await confirmBySms();
  await screenOpened('login-email');
  dispatch(authScreenEmailFormHandler.submit({ email: 'new@example.org' }));
  await eventually(() => platform.current.requests.some(({ path }) => path.endsWith('/register')));
  enterPhone(AuthScreenAction.Register, '8 (999) 765-43-21');
  await until((state) => getSmsState(state).isOpen);
  lose();
  await until(() => countOf(authScreenEmailFormHandler.FAILED));
  expect(getRegistrationDoubt(store.getState())).toBeUndefined();
});

it('an investor whom a link signs in stays, even if a sign-in to another account ends later', async () => {
  const { dispatch, enterPhone, until, countOf, store } = await start();
  let answer = () => {};
  platform.current.interfere('POST /invest/api/token/', {
    hold: new Promise<void>((resolve) => (answer = resolve)),
  });
  // The same phone number, typed without the country's 7.
  enterPhone(AuthScreenAction.Login, PHONE_WITHOUT_SMS.slice(1));
  dispatch(authScreenPasswordFormHandler.submit({ password: 'investor' }));
  await eventually(() => platform.current.requests.some(({ path }) => path.endsWith('/token/')));
  const linkTokens = platform.current.world.signIn(2042);
  dispatch(tokenHandler.update({ ...linkTokens, createdDate: null }));
  answer();
  await until(() => countOf(authScreenPasswordFormHandler.SUCCESS));
  expect(getTokenData(store.getState())).toMatchObject(linkTokens);
});

describe('a new password', () => {
  const SEND_CODE = 'POST /invest/api/sms/send_code';
  const codeRequests = () =>
    platform.current.requests.filter(({ path }) => path.endsWith('/send_code'));

  it.each([
    {
      reason: 'no account has this phone',
      phone: '+79990000000',
      error: 'Аккаунт с этим номером телефона не найден',
    },
    {
      reason: "the platform can't be reached",
      phone: '89160000017',
      isServerLost: true,
      error: expect.stringMatching(/^Ошибка отправки SMS/),
    },
  ])("can't be set if $reason, and the investor learns so", async (given) => {
    const { phone, isServerLost, error } = given;
    const { dispatch, enterPhone, until, store } = await start();
    if (isServerLost) {
      platform.current.interfere(SEND_CODE, { lose: 'request' });
    }
    enterPhone(AuthScreenAction.Login, phone);
    dispatch(openResetPasswordForm());
    await until(authScreenPasswordFormHandler.formError);
    expect(authScreenPasswordFormHandler.formError(store.getState())).toEqual(error);
  });

  it('needs one code, however often the link is pressed', async () => {
    const { dispatch, enterPhone, until } = await start();
    enterPhone(AuthScreenAction.Login, '89160000017');
    dispatch(openResetPasswordForm());
    dispatch(openResetPasswordForm());
    await until((state) => getSmsState(state).isOpen);
    expect(codeRequests()).toHaveLength(1);

    dispatch(closeSmsDialog());
    dispatch(openResetPasswordForm());
    await eventually(() => codeRequests().length === 2);
  });
});

it('the code of an abandoned registration opens no window over the sign-in that was begun since', async () => {
  const { dispatch, enterPhone, store } = await start();
  platform.current.interfere('POST /invest/api/sms/send_code', { delay: 30 });
  enterPhone(AuthScreenAction.Register, '+79991234567');
  dispatch(initiateLogin());
  await eventually(() => platform.current.requests.length === 1);
  await answered(platform.current.requests[0]);
  expect(getSmsState(store.getState())).toEqual({});
});
