import { startStore, useLog } from '#test/testStore';

import { accountHandler } from '../account';
import { selectField } from '../framework/form/selectors';

import { withdrawHandler } from './';

const lines = useLog();

const { formName, formChangeField, formInitialize } = withdrawHandler;

const TOO_MUCH = 'Значение не должно быть больше 241 983,85 ₽';

it.each<[unknown, string | undefined, (number | null)?]>([
  ['241983,85', undefined],
  ['241 983,86', TOO_MUCH],
  [241_984, TOO_MUCH],
  [1, undefined],
  [241_984, undefined, null],
  ['0,99', 'Значение должно быть больше 1'],
  ['0,99', 'Значение должно быть больше 1', 0],
  [-5, 'Значение должно быть положительным'],
  ['сто', 'Необходимо ввести корректное число'],
  ['', 'Заполните поле'],
])('the check of the amount %p gives: %s', async (amount, message, free = 241_983.85) => {
  const { store } = await startStore({});
  store.dispatch(accountHandler.update({ data: { balance: { free } } as never }));
  store.dispatch(formInitialize({ amount: 100 }));
  store.dispatch(formChangeField('amount', amount));
  const { error } = selectField(store.getState(), formName, 'amount');
  expect(error?.replaceAll('\u00a0', ' ')).toBe(message);
  // The log reaches crash reports, which must not tell what the investor owns.
  expect(JSON.stringify(lines)).not.toMatch(/241.?983/);
});
