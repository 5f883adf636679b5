import { NativeModules } from 'react-native';

import { showAlert } from './alert';

it.each([
  ['without buttons', undefined, 0],
  ['with buttons', [{ text: 'Отмена', style: 'cancel' as const }, { text: 'Удалить' }], 1],
])('an alert %s tells which one was pressed', async (_, buttons, pressed) => {
  const answer = showAlert({ title: 'Удалить?', buttons });
  const { calls } = jest.mocked(NativeModules.AlertManager.alertWithArgs).mock;
  calls.at(-1)[1](pressed, '');
  expect(await answer).toBe(pressed);
});
