import { required, requireFloat } from '#/utils/validators';
import { useLog } from '#test/testStore';

import { FORM_ERROR } from './messages';
import { createFormValidate, type FieldLists } from './validation';

const log = useLog();

it.each<[keyof FieldLists, unknown, string | undefined]>([
  ['required', '  ', 'Заполните поле'],
  ['required', 0, undefined],
  ['required', false, undefined],
  ['requiredTrue', 'true', 'Поставьте галочку'],
  ['integer', '', 'Заполните поле'],
  ['integer', '1.5', 'Некорректное значение'],
  ['integer', ' 15 ', undefined],
  ['nnegInteger', '0', undefined],
  ['positiveInteger', '0', 'Введите положительное значение'],
  ['float', '', undefined],
  ['float', '1,5', undefined],
  ['float', '-1', 'Некорректное значение'],
  ['nnegFloat', undefined, undefined],
  ['nnegFloat', ',', 'Введите неотрицательное значение'],
  ['positiveFloat', '', 'Введите положительное значение'],
  ['positiveFloat', '0,5', undefined],
  ['date', '5.12.2023', 'Введите дату в формате ДД.ММ.ГГГГ'],
  ['date', '05.12.2023', undefined],
])('a field in the list "%s" that holds %p: %p', (list, value, message) => {
  const check = createFormValidate({ [list]: ['field'] });
  expect(check({ field: value }).field).toBe(message);
});

it('keeps the first message of a field, and makes its lists once', () => {
  const makeLists = jest.fn((): FieldLists => ({
    required: ['a'],
    positiveInteger: ['a', 'b'],
    extraValidate: (values, messages) => {
      messages[FORM_ERROR] = `${String(values.b)} не годится`;
    },
  }));
  const check = createFormValidate(makeLists);
  const messages = {
    a: 'Заполните поле',
    b: 'Введите положительное значение',
    [FORM_ERROR]: '0 не годится',
  };
  expect([check({ b: '0' }), check({ b: '0' })]).toEqual([messages, messages]);
  expect(makeLists).toHaveBeenCalledTimes(1);
});

it('goes by validators alone where there are some, also for fields inside of others', () => {
  const fields = { 'limits[0].rate': [required(), requireFloat()], debug: true };
  const lists = { v2: fields, required: ['other'] };
  const check = createFormValidate(lists);
  expect(check({ limits: [{ rate: 'x' }] })).toEqual({
    'limits[0].rate': 'Необходимо ввести корректное число',
  });
  expect(check({ limits: [{ rate: '1,5' }] })).toEqual({});
  expect(log).toHaveLength(1);
});
