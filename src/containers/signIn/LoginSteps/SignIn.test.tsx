import { useRoute } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';

import { Text } from '#/components/text/Text/Text';
import type { ScreenProps } from '#/routing/navigate';
import {
  AuthScreenAction,
  authScreenEmailFormHandler,
  authScreenPhoneFormHandler,
  authScreenStateHandler,
  getLastSuccessLogin,
  lastSuccessLoginHandler,
} from '#/state/auth_v2';
import { getSmsState, useSmsDialog } from '#/state/sms';
import { hurry } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { Stack } from '#test/stack';
import { answered, eventually, settled, useLog, useSandbox } from '#test/testStore';

import { EmailScreen } from './EmailScreen';
import { PasswordScreen } from './PasswordScreen';
import { PhoneScreen } from './PhoneScreen';
import { ResetPasswordScreen } from './ResetPasswordScreen';

const { Login, Register } = AuthScreenAction;
const PHONE = '79160000017';
const MARINA = { name: 'Орлова Марина Сергеевна', phone: PHONE };

afterEach(() => jest.restoreAllMocks());

const phone = () => screen.getByLabelText('Номер телефона');
const isOn = (name: string) =>
  screen.getByRole('button', { name }).props.accessibilityState?.disabled !== true;

/** Takes the place of the phone step, and shows whether it was opened for a sign-in or for a registration. */
function PhoneRoute() {
  const { action } = useRoute().params as { action: string };
  return <Text>{`phone to ${action}`}</Text>;
}

const open = (element: ReactElement) =>
  renderScreen({}, <Stack screens={{ tested: element, 'login-phone': <PhoneRoute /> }} />);

const routeTo = (action?: AuthScreenAction) => ({ route: { params: { action } } }) as unknown;

const askForPhone = (action?: AuthScreenAction) =>
  renderScreen({}, <PhoneScreen {...(routeTo(action) as ScreenProps<'login-phone'>)} />);

it.each([
  { name: 'no named purpose', action: undefined, button: 'Продолжить', hasPromocode: false },
  { name: 'a sign-in', action: Login, button: 'Продолжить', hasPromocode: false },
  { name: 'a registration', action: Register, button: 'Получить код', hasPromocode: true },
])('for $name, the phone step has the button "$button"', async (step) => {
  const { dispatch } = await askForPhone(step.action);
  dispatch(authScreenPhoneFormHandler.formInitialize({ phone: '+7' }));
  expect(screen.queryByLabelText('Промокод') !== null).toBe(step.hasPromocode);
  expect(isOn(step.button)).toBe(false);
  fireEvent.changeText(phone(), '+7 916 000 00 17');
  expect(isOn(step.button)).toBe(true);
});

// The field begins with "+7", and what is pasted comes behind that.
it.each([
  ['a number with its own "+7"', '+7+7 (916) 000-00-17', '+7 (916) 000-00-17'],
  ['a number that begins with 8', '+78 916 000 00 17', '8 916 000 00 17'],
  ['a number that begins with 7', '+779160000017', PHONE],
  [
    'a number with invisible marks and special dashes',
    '\u202A+7\u00A0916\u00A0000\u201100\u201117\u202C',
    '+7\u00A0916\u00A00000017',
  ],
  ['the beginning of a number with 8', '+789', '89'],
  ['a digit 8 that may belong to the number after "+7"', '+78', '+78'],
  ['a number without a code of its own', '+7 916', '+7 916'],
])('the field for the phone understands %s', async (_, pasted, understood) => {
  await askForPhone();
  fireEvent.changeText(phone(), pasted);
  expect(phone().props.value).toBe(understood);
});

it.each([
  ['a person by their first name', MARINA, ', Марина'],
  ['a person without a patronymic', { name: 'Орлова Марина' }, ', Марина'],
  ['a sole trader by their first name', { name: 'ИП Белов Кирилл Андреевич' }, ', Кирилл'],
  ['a sole trader without a first name', { name: 'ИП Белов' }, ''],
  ['a firm without its name', { name: 'ООО Тихая гавань' }, ''],
  ['a person with a single name', { name: 'Марина' }, ''],
  ['somebody unknown', {}, ''],
  ['whoever has typed another phone than the last one', { ...MARINA, phone: '79030000042' }, ''],
])('greets %s', async (_, login, name) => {
  const { dispatch } = await open(<PasswordScreen />);
  dispatch(lastSuccessLoginHandler.update(login));
  dispatch(authScreenStateHandler.update({ phone: '8 (916) 000-00-17' }));
  expect(screen.getByRole('header').props.children).toBe(`Добро пожаловать${name}`);
});

it('the sign-in needs a password, of whatever characters', async () => {
  await open(<PasswordScreen />);
  // Whoever has forgotten the password leaves the field empty, and has made no mistake.
  fireEvent(screen.getByLabelText('Пароль'), 'blur');
  expect(screen.queryByText('Заполните поле')).toBeNull();
  expect(isOn('Войти')).toBe(false);
  fireEvent.changeText(screen.getByLabelText('Пароль'), ' ');
  expect(isOn('Войти')).toBe(true);
});

it('removes the spaces around an e-mail address', async () => {
  const { store } = await open(<EmailScreen />);
  fireEvent.changeText(screen.getByLabelText('Email'), ' orlova@example.org ');
  expect(authScreenEmailFormHandler.formValues(store.getState())).toEqual({
    email: 'orlova@example.org',
  });
  expect(isOn('Создать')).toBe(true);
});

it.each([
  ['gets the focus once the window for the code is gone', undefined, true],
  ['leaves the focus to a field that the investor has chosen', 'Повторите пароль', false],
])('the first field for a new password %s', async (_, chosenField, isFocused) => {
  hurry();
  await open(<ResetPasswordScreen />);
  if (chosenField) {
    fireEvent(screen.getByLabelText(chosenField), 'focus');
  }
  await act(() => settled(1000));
  expect(screen.getByLabelText('Введите новый пароль').props.autoFocus).toBe(isFocused);
});

it.each([
  [Login, <PasswordScreen key="password" />],
  [Register, <EmailScreen key="email" />],
])(
  'a change of the phone leads back to its step, still to "%s", and forgets who signed in last',
  async (action, element) => {
    const { dispatch, store } = await open(element);
    dispatch(lastSuccessLoginHandler.update(MARINA));
    dispatch(authScreenStateHandler.update({ action, phone: PHONE }));
    expect(phone().props.value).toBe(PHONE);
    act(() => fireEvent.press(screen.getByRole('button', { name: 'Изменить' })));
    screen.getByText(`phone to ${action}`);
    expect(getLastSuccessLogin(store.getState())).toEqual({});
  },
);

describe('a code that is still being sent', () => {
  const platform = useSandbox();
  useLog();

  it.each([
    ['phone', <PhoneScreen key="phone" {...(routeTo(Register) as ScreenProps<'login-phone'>)} />],
    ['password', <PasswordScreen key="password" />],
  ])('opens no window after the investor has left the %s step', async (_, element) => {
    const { store, redraw } = await renderScreen({}, element);
    const outcome = store.runSaga(() =>
      useSmsDialog('reset-pass', { phoneSelector: () => PHONE })({ phone: PHONE }),
    );
    redraw(<Text>another</Text>);
    expect(await outcome).toBeUndefined();
    const { requests } = platform.current;
    await eventually(() => requests.length === 1);
    await answered(requests[0]);
    expect(getSmsState(store.getState())).toEqual({});
  });
});

describe('a lost answer', () => {
  const platform = useSandbox();
  useLog();

  /** Opens a step that follows a confirmed code by SMS. */
  async function openWithProof(element: ReactElement, phoneNumber: string, action: string) {
    const { world } = platform.current;
    const id = world.sendSms(phoneNumber, action);
    world.confirmSms(id, world.sms[0]!.code);
    const { dispatch } = await open(element);
    dispatch(authScreenStateHandler.update({ phone: phoneNumber, sms_id: id, reset_sms_id: id }));
  }

  it('to a registration leads to the account that may exist, also when the investor tries again', async () => {
    await openWithProof(<EmailScreen />, '79991234567', 'register-phone');
    platform.current.interfere('POST /invest/api/auth/register', { lose: 'answer', times: 1 });
    fireEvent.changeText(screen.getByLabelText('Email'), 'new@example.org');
    fireEvent.press(screen.getByText('Создать'));
    const hint = /аккаунт уже создан.*«Вход» и «Забыли пароль\?»/;
    await screen.findByText(hint);
    await eventually(() => isOn('Создать'));
    fireEvent.press(screen.getByText('Создать'));
    await screen.findByText(/Этот адрес уже занят/);
    expect(screen.getByText(hint)).toBeOnTheScreen();
  });

  it('to a new password says that it may apply already', async () => {
    await openWithProof(<ResetPasswordScreen />, PHONE, 'reset-pass');
    platform.current.interfere('POST /invest/api/auth/password/reset', { lose: 'answer' });
    fireEvent.changeText(screen.getByLabelText('Введите новый пароль'), 'meadow-42');
    fireEvent.changeText(screen.getByLabelText('Повторите пароль'), 'meadow-42');
    fireEvent.press(screen.getByText('Продолжить вход'));
    await screen.findByText(/Возможно, пароль уже изменен/);
    expect(platform.current.world.findAccount(PHONE, 'meadow-42')).toBeDefined();
  });
});
