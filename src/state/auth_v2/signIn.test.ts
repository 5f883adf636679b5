import { navigate } from '#/navigation/navigate';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { getTokenData, tokenHandler } from '../auth';
import { provideTokens } from '../auth/tokenProvider';
import { eventsQueueHandler } from '../events';
import { UNEXPECTED_FAILURE } from '../framework';
import { closeSmsDialog, confirmSmsDialog, getSmsState } from '../sms';

import {
  AUTH_LOGIN,
  authScreenEmailFormHandler,
  authScreenPasswordFormHandler,
  authScreenPhoneFormHandler,
  authScreenResetPasswordFormHandler,
  AuthScreenAction,
  initiateLogin,
  initiateRegister,
  lastSuccessLoginHandler,
  openResetPasswordForm,
} from './';

jest.mock('#/navigation/navigate', () => ({
  navigate: jest.fn(),
  navigateBack: jest.fn(),
  navigatorReady: async () => {},
  navigationRef: { current: null },
}));

const platform = useSandbox();
const lines = useLog();
beforeEach(provideTokens);
afterEach(() => {
  globalThis.store = undefined;
  jest.mocked(navigate).mockClear();
});

async function open() {
  const app = await startStore({});
  globalThis.store = app.store;
  const { dispatch } = app.store;
  const opened = (name: string) =>
    eventually(() => jest.mocked(navigate).mock.calls.some(([route]) => route === name));
  const confirm = async () => {
    await app.until((state) => getSmsState(state).isOpen);
    const code = platform.current.world.sms.at(-1)?.code ?? '';
    dispatch(confirmSmsDialog({ code }));
    await app.until((state) => !getSmsState(state).isOpen);
    return code;
  };
  const enterPhone = (action: AuthScreenAction, phone: string) =>
    dispatch(authScreenPhoneFormHandler.submit({ action, values: { phone } }));
  return { ...app, dispatch, opened, confirm, enterPhone };
}

it('lets the log know neither password nor code nor token', async () => {
  const { dispatch, opened, confirm, enterPhone, until, countOf, store } = await open();
  dispatch(initiateLogin());
  enterPhone(AuthScreenAction.Login, '+7 916 000-00-17');
  await opened('login-password');
  dispatch(openResetPasswordForm());
  const codes = [await confirm()];
  await opened('login-reset-password');
  const values = { password1: 'meadow-4242', password2: 'meadow-4242' };
  dispatch(authScreenResetPasswordFormHandler.submit(values));
  await until(() => countOf(authScreenResetPasswordFormHandler.SUCCESS));
  dispatch(authScreenPasswordFormHandler.submit({ password: 'meadow-4242' }));
  codes.push(await confirm());
  await until(() => countOf(AUTH_LOGIN));

  const { access, refresh } = getTokenData(store.getState());
  const logged = JSON.stringify(lines);
  for (const secret of ['meadow-4242', access, refresh, ...codes.map((code) => `"${code}"`)]) {
    expect(logged).not.toContain(secret);
  }
});

it('registers with the code that proved the phone, and signs in', async () => {
  const { dispatch, opened, confirm, enterPhone, until, countOf, store } = await open();
  dispatch(lastSuccessLoginHandler.update({ name: 'Марина', phone: '79160000017' }));
  dispatch(initiateRegister());
  expect(authScreenPhoneFormHandler.formValues(store.getState())).toEqual({ phone: '+7' });
  enterPhone(AuthScreenAction.Register, '+79991234567');
  await confirm();
  await opened('login-email');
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
  ['no refresh token', { body: { access: 'a' } }, UNEXPECTED_FAILURE],
  ['a reason', { body: { detail: 'Аккаунт закрыт' } }, 'Аккаунт закрыт'],
  ['nothing', { lose: 'request' } as const, UNEXPECTED_FAILURE],
])('an answer with %s signs nobody in', async (_, how, error) => {
  const { dispatch, enterPhone, until, countOf, store } = await open();
  platform.current.interfere('POST /invest/api/token/', how);
  enterPhone(AuthScreenAction.Login, '79260000058');
  dispatch(authScreenPasswordFormHandler.submit({ password: 'investor' }));
  await until(() => countOf(authScreenPasswordFormHandler.FAILED));
  expect(authScreenPasswordFormHandler.formError(store.getState())).toBe(error);
  expect(getTokenData(store.getState()).access).toBeNull();
});

it('a registration without tokens says that something went wrong', async () => {
  const { dispatch, enterPhone, confirm, opened, until, countOf, store } = await open();
  platform.current.interfere('POST /invest/api/auth/register', {
    body: { status: 'OK', data: {} },
  });
  enterPhone(AuthScreenAction.Register, '8 (999) 123-45-67');
  await confirm();
  await opened('login-email');
  dispatch(authScreenEmailFormHandler.submit({ email: 'new@example.org' }));
  await until(() => countOf(authScreenEmailFormHandler.FAILED));
  expect(authScreenEmailFormHandler.formError(store.getState())).toBe(UNEXPECTED_FAILURE);
  expect(countOf(AUTH_LOGIN)).toBe(0);
});

it('whoever comes in by a link stays, whatever sign-in was under way', async () => {
  const { dispatch, enterPhone, until, countOf, store } = await open();
  let answer = () => {};
  platform.current.interfere('POST /invest/api/token/', {
    hold: new Promise<void>((resolve) => (answer = resolve)),
  });
  enterPhone(AuthScreenAction.Login, '9260000058');
  dispatch(authScreenPasswordFormHandler.submit({ password: 'investor' }));
  await eventually(() => platform.current.requests.some(({ path }) => path.endsWith('/token/')));
  const tokens = platform.current.world.signIn(2042);
  dispatch(tokenHandler.update({ ...tokens, createdDate: null }));
  answer();
  await until(() => countOf(authScreenPasswordFormHandler.SUCCESS));
  expect(getTokenData(store.getState())).toMatchObject(tokens);
});

describe('a new password', () => {
  const SEND = 'POST /invest/api/sms/send_code';
  const sent = () => platform.current.requests.filter(({ path }) => path.endsWith('/send_code'));

  it.each([
    ['nobody has the phone', '+79990000000', {}, 'Аккаунт с этим номером телефона не найден'],
    ['the server is silent', '89160000017', { lose: 'request' } as const, UNEXPECTED_FAILURE],
  ])('says why it can not be asked for when %s', async (_, phone, how, error) => {
    const { dispatch, enterPhone, until, store } = await open();
    if ('lose' in how) {
      platform.current.interfere(SEND, how);
    }
    enterPhone(AuthScreenAction.Login, phone);
    dispatch(openResetPasswordForm());
    await until(authScreenPasswordFormHandler.formError);
    expect(authScreenPasswordFormHandler.formError(store.getState())).toBe(error);
  });

  it('is asked for once, however often the link is pressed', async () => {
    const { dispatch, enterPhone, until } = await open();
    enterPhone(AuthScreenAction.Login, '89160000017');
    dispatch(openResetPasswordForm());
    dispatch(openResetPasswordForm());
    await until((state) => getSmsState(state).isOpen);
    expect(sent()).toHaveLength(1);

    dispatch(closeSmsDialog());
    dispatch(openResetPasswordForm());
    await eventually(() => sent().length === 2);
  });
});

it('a code for what was given up opens no window over what was begun since', async () => {
  const { dispatch, enterPhone, store } = await open();
  platform.current.interfere('POST /invest/api/sms/send_code', { delay: 30 });
  enterPhone(AuthScreenAction.Register, '+79991234567');
  dispatch(initiateLogin());
  await eventually(() => platform.current.requests.length === 1);
  await answered(platform.current.requests[0]);
  expect(getSmsState(store.getState())).toEqual({});
});
