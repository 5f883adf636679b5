/*
 * Runs the checks that `createFormValidate` builds and compares the messages they return for given
 * values. The table puts one field under one list per row. The later tests cover what a single
 * value can't show: several rules on one field, a function that gives the lists, and validators
 * under `v2`, whose nested paths and logging are tested together.
 */
import { required, requireFloat } from '#/utils/validators';
import { useLog } from '#test/testStore';

import { FORM_ERROR } from './messages';
import { createFormValidate, type FieldLists } from './validation';

const log = useLog();

// A rule's later tests only matter once the earlier ones pass. A lone comma consists of permitted
// characters, so it gets through the first test of `nnegFloat`; then it parses to NaN, which isn't
// >= 0, and the second message appears.
it.each<[keyof FieldLists, string, unknown, string | undefined]>([
  ['required', 'refuses spaces', '  ', 'Заполните поле'],
  ['required', 'accepts zero', 0, undefined],
  ['required', 'accepts false', false, undefined],
  ['requiredTrue', 'refuses the text "true"', 'true', 'Поставьте галочку'],
  ['integer', 'refuses an empty field', '', 'Заполните поле'],
  ['integer', 'refuses decimals', '1.5', 'Некорректное значение'],
  ['integer', 'ignores spaces around a number', ' 15 ', undefined],
  ['nnegInteger', 'accepts zero', '0', undefined],
  ['positiveInteger', 'refuses zero', '0', 'Введите положительное значение'],
  ['float', 'accepts an empty field', '', undefined],
  ['float', 'accepts a decimal comma', '1,5', undefined],
  ['float', 'refuses a negative number', '-1', 'Некорректное значение'],
  ['nnegFloat', 'accepts an empty field', undefined, undefined],
  ['nnegFloat', 'refuses a comma without digits', ',', 'Введите неотрицательное значение'],
  ['positiveFloat', 'refuses an empty field', '', 'Введите положительное значение'],
  ['positiveFloat', 'accepts a number below 1', '0,5', undefined],
  ['date', 'refuses a day of one digit', '5.12.2023', 'Введите дату в формате ДД.ММ.ГГГГ'],
  ['date', 'accepts a day of two digits', '05.12.2023', undefined],
])('the rule "%s" %s', (list, _, value, message) => {
  // A field without an error has no key in the result, so `undefined` in a row means that no rule
  // was broken.
  const check = createFormValidate({ [list]: ['field'] });
  expect(check({ field: value }).field).toBe(message);
});

it('a field keeps its first message, and a function that gives the rules is called only once', () => {
  const makeLists = jest.fn((): FieldLists => ({
    required: ['a'],
    positiveInteger: ['a', 'b'],
    // Runs after the rules and writes into the same object, so its message stands beside theirs.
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
  // The missing `a` already fails as blank, which keeps `positiveInteger` from replacing its
  // message. The "0" in `b` is neither blank nor malformed, and fails only at > 0.
  expect([check({ b: '0' }), check({ b: '0' })]).toEqual([messages, messages]);
  expect(makeLists).toHaveBeenCalledTimes(1);
});

it('validators also check nested fields, and replace the lists beside them', () => {
  const validators = { 'limits[0].rate': [required(), requireFloat()], debug: true };
  const validation = { v2: validators, required: ['other'] };
  const check = createFormValidate(validation);
  // The message's key is the path as written, not a nested object. `other` is missing too but gets
  // no message, because `v2` takes precedence.
  expect(check({ limits: [{ rate: 'x' }] })).toEqual({
    'limits[0].rate': 'Необходимо ввести корректное число',
  });
  expect(check({ limits: [{ rate: '1,5' }] })).toEqual({});
  // With `debug`, only the check that has found an error is logged, and without its messages.
  expect(log.map(({ details }) => details)).toEqual([[['limits[0].rate']]]);
});
