import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as keychain from 'expo-secure-store';
import { AccessibilityInfo } from 'react-native';

import { askForBiometrics } from '#/platform/biometrics';
import type { BiometricResult } from '#/platform/biometricsTypes';
import { deleteEntry, readEntry, writeEntry } from '#/platform/secureEntries';
import { appStateHandler } from '#/state/app';
import { LOGOUT_ACTION } from '#/state/auth';
import { tokenHandler } from '#/state/auth/tokenHandler';
import { clearGlobalFetchStates } from '#/state/framework';
import { pinCodeHandler } from '#/state/pin-code';
import { useClock } from '#test/clock';
import { renderScreen } from '#test/renderScreen';
import { settled, useLog, useSandbox } from '#test/testStore';

import { SetupPin } from './SetupPin';
import { SetupPinButton } from './SetupPinButton';
import { VerifyPin } from './VerifyPin';

jest.mock('#/platform/biometrics', () => ({
  getBiometricKinds: async () => ['face'],
  askForBiometrics: jest.fn(),
  cancelBiometrics: async () => {},
}));

const platform = useSandbox();
useLog();
const clock = useClock();

let answer: (result: BiometricResult) => void;
const prompts = jest.mocked(askForBiometrics);

beforeEach(async () => {
  prompts.mockReset().mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  await writeEntry('tq.secure.1017.pin-code', '{"code":"8642"}');
  await writeEntry('tq.secure.1017.pin-code-failures', '0');
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/** Presses the keys one after the other. Four digits are one entry. */
const enter = (code: string) => Array.from(code, (digit) => press(digit));

async function declinePrompt() {
  await waitFor(() => expect(prompts).toHaveBeenCalled());
  await act(async () => answer({ success: false, error: 'user_cancel' }));
  prompts.mockClear();
}

it('asks for the face by itself only once, even if the stored PIN is loaded again or emptied', async () => {
  const { dispatch, store } = await renderScreen({}, <VerifyPin onSuccess={() => {}} />);
  await declinePrompt();
  // After this time, a pad that appeared anew would ask again.
  clock.pass(6);
  dispatch(clearGlobalFetchStates());
  await waitFor(() => expect(pinCodeHandler.ready(store.getState())).toBe(true));
  dispatch(pinCodeHandler.update());
  expect(prompts).not.toHaveBeenCalled();
  screen.getByText('Введите PIN-код');
});

it('opens one prompt for two quick presses, and switches the check of the PIN off meanwhile', async () => {
  const isCheckOff = () => appStateHandler.selector(store.getState()).disableAuthRevalidation;
  const offOnSuccess: boolean[] = [];
  const { store } = await renderScreen(
    {},
    <VerifyPin onSuccess={() => offOnSuccess.push(isCheckOff())} />,
  );
  await declinePrompt();
  press('Вход по лицу');
  press('Вход по лицу');
  await waitFor(() => expect(prompts).toHaveBeenCalled());
  // By now the timer of the declined prompt is over. It must not switch the check on again.
  await act(() => settled(150));
  expect([prompts.mock.calls.length, isCheckOff()]).toEqual([1, true]);
  await act(async () => answer({ success: true }));
  await waitFor(() => expect(offOnSuccess).toEqual([false]));
});

it('signs out after five wrong entries of the old PIN, even if the investor begins its change again', async () => {
  const { dispatch, countOf } = await renderScreen({}, <SetupPinButton />);
  dispatch(tokenHandler.update(platform.current.world.signIn()));
  fireEvent.press(await screen.findByText('Настроить PIN-код'));
  await screen.findByText('Укажите существующий PIN-код');
  enter('1111'.repeat(4));
  press('Отмена');
  press('Настроить PIN-код');
  await screen.findByText('При следующей ошибке вам будет необходимо авторизоваться заново.');
  enter('1111');
  screen.getByText('Заблокировано');
  await waitFor(() => expect(countOf(LOGOUT_ACTION)).toBe(1));
});

it('lets the investor choose a new PIN again after five repetitions that differ, and signs nobody out', async () => {
  await deleteEntry('tq.secure.1017.pin-code');
  const onComplete = jest.fn();
  const { countOf } = await renderScreen({}, <SetupPin onComplete={onComplete} />);
  await screen.findByText('Введите новый PIN-код');
  enter('1358');
  await screen.findByText('Подтвердите PIN-код');
  for (let repetition = 1; repetition < 5; repetition += 1) {
    enter('1357');
    expect(screen.queryByText(/Осталось|авторизоваться/)).toBeNull();
    screen.getByText('Неверный PIN-код');
  }
  enter('1357');
  screen.getByText('Введите новый PIN-код');
  enter('1357');
  await screen.findByText('Подтвердите PIN-код');
  enter('1357');
  await waitFor(() => expect(onComplete).toHaveBeenCalledWith('1357'));
  expect(countOf(LOGOUT_ACTION)).toBe(0);
});

it('takes every digit that is pressed before the next drawing, also those after a wrong entry', async () => {
  const onSuccess = jest.fn();
  const { store } = await renderScreen({}, <VerifyPin onSuccess={onSuccess} />);
  await screen.findByText('Введите PIN-код');
  act(() => void enter('86'));
  act(() => void enter('43864'));
  expect(pinCodeHandler.selector(store.getState())?.failures).toBe(1);
  act(() => ['Стереть', '4', '2'].forEach(press));
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
});

it('keeps the choice of a PIN open if the phone fails to store it, and can try again', async () => {
  const onComplete = jest.fn();
  await deleteEntry('tq.secure.1017.pin-code');
  await renderScreen({}, <SetupPin onComplete={onComplete} />);
  await screen.findByText('Введите новый PIN-код');
  enter('1357');
  await screen.findByText('Подтвердите PIN-код');
  const write = jest.spyOn(keychain, 'setItemAsync').mockRejectedValue(new Error('It is busy'));
  enter('1357');
  await screen.findByText('Не удалось сохранить PIN-код');
  expect(onComplete).not.toHaveBeenCalled();

  write.mockRestore();
  press('Повторить');
  await waitFor(() => expect(onComplete).toHaveBeenCalledTimes(1));
  expect(await readEntry('tq.secure.1017.pin-code')).toBe('{"code":"1357"}');
});

it('tells a screen reader how many digits were entered, but never which ones', async () => {
  await renderScreen({}, <VerifyPin onSuccess={() => {}} />);
  await screen.findByText('Введите PIN-код');
  enter('1357');
  const announced = jest.mocked(AccessibilityInfo.announceForAccessibility).mock.calls.flat();
  expect(announced).toEqual([
    'Введено цифр: 1 из 4',
    'Введено цифр: 2 из 4',
    'Введено цифр: 3 из 4',
    'Введено цифр: 4 из 4',
    'Неверный PIN-код',
  ]);
});
