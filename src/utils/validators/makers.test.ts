import { formatAmountShortText, formatPercentExt } from '../format/numbers';

import { PaymentAccountType } from './checks';
import {
  requireAccountNumber,
  required,
  requireDate,
  requireEmail,
  requireFloat,
  requireFormat,
  requireInteger,
  requireLength,
  requirePhone,
  requireRange,
  requireSame,
  requireTrue,
} from './makers';
import { validate, type Validator } from './validate';

const percent = (value: number) => formatPercentExt(value, { fractionDigits: 1, addSpace: false });
const orderPrice = requireRange({ min: 0.1, max: 1.8, valueFormatter: percent });
const corrAccount = requireAccountNumber(PaymentAccountType.CORR_ACCOUNT);
const newPassword = requireSame({ fieldName: 'password', fieldTitle: 'Новый пароль' });

const FOREIGN_ACCOUNT =
  'Номер счета не соответствует критериям платформы. Пожалуйста, обратитесь в поддержку.';

const check = (value: unknown, validators: Validator | Validator[]) =>
  validate(value, { password: 'secret' }, [validators].flat());

it.each<[string, unknown, Validator | Validator[]]>([
  ['a required number', '1,5', [required(), requireFloat()]],
  ['a required text', ' ', required()],
  ['a checkbox', undefined, requireTrue()],
  ['a required checkbox', true, [required(), requireTrue()]],
  ['a range, which leaves texts to others,', 'abc', requireRange({ min: 1 })],
  ['a price', '0,1', orderPrice],
  ['a long password', 'abcdefgh', requireLength({ min: 8 })],
  ['a repeated password', 'secret', newPassword],
  ["a person's account", '40817810099910004312', requireAccountNumber()],
  ["a person's account", ' 40817810099910004312 ', requireAccountNumber()],
  ["a company's account", '40702810099910004312', requireAccountNumber()],
  ['a correspondent account', '30101810400000000225', corrAccount],
])('the check of %s accepts %p', (_name, value, validators) => {
  expect(check(value, validators)).toBeUndefined();
});

it.each<[string, unknown, string, Validator | Validator[]]>([
  ['a required number', '', 'Заполните поле', [required(), requireFloat()]],
  ['a required number', 'x', 'Необходимо ввести корректное число', [required(), requireFloat()]],
  ['a whole number', '1.5', 'Введите целое значение', requireInteger()],
  ['an e-mail', 'ivan', 'Указанный E-mail имеет неправильный формат', requireEmail()],
  ['a phone number', '123', 'Укажите корректный номер телефона', requirePhone()],
  ['a date', '1.2.2023', 'Введите дату в формате ДД.ММ.ГГГГ', requireDate()],
  ['a format', 'a', 'Неверный формат данных', requireFormat({ format: /^\d+$/ })],
  [
    'a format with a description',
    'a',
    'Только цифры',
    requireFormat({ format: /^\d+$/, description: 'Только цифры' }),
  ],

  ['a checkbox', false, 'Поставьте галочку', requireTrue()],
  ['a checkbox', 'true', 'Поставьте галочку', requireTrue()],
  ['a required checkbox', undefined, 'Заполните поле', [required(), requireTrue()]],

  ['a range', '-5', 'Значение должно быть положительным', requireRange({ min: 1 })],
  [
    'a range that begins below 0',
    -5,
    'Значение должно быть положительным',
    requireRange({ min: -10 }),
  ],
  ['a range', '0', 'Значение должно быть больше 0.1', requireRange({ min: 0.1 })],
  ['a price', '0,09', 'Значение должно быть больше 10,0%', orderPrice],
  ['a price', '1,81', 'Значение не должно быть больше 180,0%', orderPrice],
  [
    'an amount',
    '990 001',
    'Значение не должно быть больше 990 000 ₽',
    requireRange({ max: 990000, valueFormatter: formatAmountShortText }),
  ],

  ['a length', 'abc', 'Длина текста должна быть больше 8 символов', requireLength({ min: 8 })],
  ['a length', 'abc', 'Длина текста должна быть меньше 1 символа', requireLength({ max: 1 })],
  ['a choice', ['a'], 'Необходимо выбрать как минимум 2 значения', requireLength({ min: 2 })],
  ['a choice', ['a', 'b'], 'Необходимо выбрать не более 1 значение', requireLength({ max: 1 })],
  ['a length', 12345, 'Значением должен быть текст или массив значений', requireLength({ min: 8 })],

  ['a repeated password', 'secret ', 'Должно совпадать с полем Новый пароль.', newPassword],
  [
    'a repeated field without a title',
    'secret',
    'Должно совпадать с полем email.',
    requireSame({ fieldName: 'email' }),
  ],

  ['an account', '4081781a', 'Номер счета должен состоять только из цифр', requireAccountNumber()],
  ['an account', '40817810', 'Номер счета должен состоять из 20 цифр', requireAccountNumber()],
  [
    '19 digits',
    '4081781009991000431 ',
    'Номер счета должен состоять из 20 цифр',
    requireAccountNumber(),
  ],
  ['an account', '30101810400000000225', FOREIGN_ACCOUNT, requireAccountNumber()],
  ['a correspondent account', '4081781', 'Номер счета должен начинаться с 301...', corrAccount],
])('the check of %s refuses %p: %s', (_name, value, message, validators) => {
  expect(check(value, validators)).toBe(message);
});

it('lets an empty value pass everything but `required`', () => {
  const validators = [
    requireInteger(),
    requireFloat(),
    requireEmail(),
    requirePhone(),
    requireDate(),
    requireFormat({ format: /./ }),
    orderPrice,
    requireLength({ min: 1 }),
    newPassword,
    corrAccount,
  ];
  expect(['', null, undefined, []].map((value) => validate(value, {}, validators))).toEqual(
    Array(4).fill(undefined),
  );
  expect(validate('', {})).toBeUndefined();
});
