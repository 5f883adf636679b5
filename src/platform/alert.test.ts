import { NativeModules } from 'react-native';

import { showAlert } from './alert';

it.each([
  ['an alert without buttons', undefined, 0],
  [
    'an alert with two buttons',
    [{ text: 'Отмена', style: 'cancel' as const }, { text: 'Удалить' }],
    1,
  ],
])('%s resolves to the index of the pressed button', async (_, buttons, pressed) => {
  const answer = showAlert({ title: 'Удалить?', buttons });
  const { calls } = jest.mocked(NativeModules.AlertManager.alertWithArgs).mock;
  calls.at(-1)[1](pressed, '');
  expect(await answer).toBe(pressed);
});
