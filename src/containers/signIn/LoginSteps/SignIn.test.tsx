import { useRoute } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';

import { Text } from '#/components/text/Text/Text';
import type { ScreenProps } from '#/navigation/navigate';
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
import { answered, eventually, useLog, useSandbox } from '#test/testStore';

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
  [undefined, 'Продолжить', false],
  [Login, 'Продолжить', false],
  [Register, 'Получить код', true],
])(
  'for "%s", the phone is asked for with the button "%s"',
  async (action, button, hasPromocode) => {
    const { dispatch } = await askForPhone(action);
    dispatch(authScreenPhoneFormHandler.formInitialize({ phone: '+7' }));
    expect(screen.queryByLabelText('Промокод') !== null).toBe(hasPromocode);
    expect(isOn(button)).toBe(false);
    fireEvent.changeText(phone(), '+7 916 000 00 17');
    expect(isOn(button)).toBe(true);
  },
);

it.each([
  ['+7+7 (916) 000-00-17', '+7 (916) 000-00-17'],
  ['+78 916 000 00 17', '8 916 000 00 17'],
  ['+779160000017', PHONE],
  ['\u202A+7\u00A0916\u00A0000\u201100\u201117\u202C', '+7\u00A0916\u00A00000017'],
  ['+789', '89'],
  ['+78', '+78'],
  ['+7 916', '+7 916'],
])('understands what was pasted: %j', async (pasted, understood) => {
  await askForPhone();
  fireEvent.changeText(phone(), pasted);
  expect(phone().props.value).toBe(understood);
});

it.each([
  [MARINA, ', Марина'],
  [{ name: 'Орлова Марина' }, ', Марина'],
  [{ name: 'ИП Белов Кирилл Андреевич' }, ', Кирилл'],
  [{ name: 'ИП Белов' }, ''],
  [{ name: 'ООО Тихая гавань' }, ''],
  [{ name: 'Марина' }, ''],
  [{}, ''],
  // Somebody else has typed their phone since.
  [{ ...MARINA, phone: '79030000042' }, ''],
])('greets %j with "Добро пожаловать%s"', async (login, name) => {
  const { dispatch } = await open(<PasswordScreen />);
  dispatch(lastSuccessLoginHandler.update(login));
  dispatch(authScreenStateHandler.update({ phone: '8 (916) 000-00-17' }));
  expect(screen.getByRole('header').props.children).toBe(`Добро пожаловать${name}`);
});

it('lets nobody go on without a password', async () => {
  await open(<PasswordScreen />);
  expect(isOn('Войти')).toBe(false);
  fireEvent.changeText(screen.getByLabelText('Пароль'), ' ');
  expect(isOn('Войти')).toBe(true);
});

it('takes an address without the blanks around it', async () => {
  const { store } = await open(<EmailScreen />);
  fireEvent.changeText(screen.getByLabelText('Email'), ' orlova@example.org ');
  expect(authScreenEmailFormHandler.formValues(store.getState())).toEqual({
    email: 'orlova@example.org',
  });
  expect(isOn('Создать')).toBe(true);
});

it.each([
  ['gives the focus to the first field once the window for the code is gone', undefined, true],
  ['takes the focus from nobody who has begun to type', 'Повторите пароль', false],
])('%s', async (_, typedIn, isGiven) => {
  hurry();
  await open(<ResetPasswordScreen />);
  if (typedIn) {
    fireEvent(screen.getByLabelText(typedIn), 'focus');
  }
  await act(() => new Promise((resolve) => setTimeout(resolve, 1000)));
  expect(screen.getByLabelText('Введите новый пароль').props.autoFocus).toBe(isGiven);
});

it.each([
  [Login, <PasswordScreen key="password" />],
  [Register, <EmailScreen key="email" />],
])(
  'leads back to another phone, still to "%s", and forgets who was here',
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

describe('a code that is on its way', () => {
  const platform = useSandbox();
  useLog();

  it.each([
    ['phone', <PhoneScreen key="phone" {...(routeTo(Register) as ScreenProps<'login-phone'>)} />],
    ['password', <PasswordScreen key="password" />],
  ])('opens no window once the screen of the %s is left', async (_, element) => {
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
