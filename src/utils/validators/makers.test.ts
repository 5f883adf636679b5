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

const PASSES = undefined;
const FOREIGN_ACCOUNT =
  'Номер счета не соответствует критериям платформы. Пожалуйста, обратитесь в поддержку.';

it.each<[string | undefined, unknown, Validator | Validator[]]>([
  ['Заполните поле', '', [required(), requireFloat()]],
  ['Необходимо ввести корректное число', 'x', [required(), requireFloat()]],
  [PASSES, '1,5', [required(), requireFloat()]],
  [PASSES, ' ', required()],
  ['Введите целое значение', '1.5', requireInteger()],
  ['Указанный E-mail имеет неправильный формат', 'ivan', requireEmail()],
  ['Укажите корректный номер телефона', '123', requirePhone()],
  ['Введите дату в формате ДД.ММ.ГГГГ', '1.2.2023', requireDate()],
  ['Неверный формат данных', 'a', requireFormat({ format: /^\d+$/ })],
  ['Только цифры', 'a', requireFormat({ format: /^\d+$/, description: 'Только цифры' })],

  [PASSES, undefined, requireTrue()],
  ['Поставьте галочку', false, requireTrue()],
  ['Поставьте галочку', 'true', requireTrue()],
  ['Заполните поле', undefined, [required(), requireTrue()]],
  [PASSES, true, [required(), requireTrue()]],

  ['Значение должно быть положительным', '-5', requireRange({ min: 1 })],
  ['Значение должно быть положительным', -5, requireRange({ min: -10 })],
  [PASSES, 'abc', requireRange({ min: 1 })],
  ['Значение должно быть больше 0.1', '0', requireRange({ min: 0.1 })],
  [PASSES, '0,1', orderPrice],
  ['Значение должно быть больше 10,0%', '0,09', orderPrice],
  ['Значение не должно быть больше 180,0%', '1,81', orderPrice],
  [
    'Значение не должно быть больше 990 000 ₽',
    '990 001',
    requireRange({ max: 990000, valueFormatter: formatAmountShortText }),
  ],

  ['Длина текста должна быть больше 8 символов', 'abc', requireLength({ min: 8 })],
  [PASSES, 'abcdefgh', requireLength({ min: 8 })],
  ['Длина текста должна быть меньше 1 символа', 'abc', requireLength({ max: 1 })],
  ['Необходимо выбрать как минимум 2 значения', ['a'], requireLength({ min: 2 })],
  ['Необходимо выбрать не более 1 значение', ['a', 'b'], requireLength({ max: 1 })],
  ['Значением должен быть текст или массив значений', 12345, requireLength({ min: 8 })],

  [PASSES, 'secret', newPassword],
  ['Должно совпадать с полем Новый пароль.', 'secret ', newPassword],
  ['Должно совпадать с полем email.', 'secret', requireSame({ fieldName: 'email' })],

  [PASSES, '40817810099910004312', requireAccountNumber()],
  [PASSES, '40702810099910004312', requireAccountNumber()],
  [PASSES, '30101810400000000225', corrAccount],
  ['Номер счета должен состоять только из цифр', '4081781a', requireAccountNumber()],
  ['Номер счета должен состоять из 20 цифр', '40817810', requireAccountNumber()],
  [FOREIGN_ACCOUNT, ' 40817810099910004312', requireAccountNumber()],
  [FOREIGN_ACCOUNT, '30101810400000000225', requireAccountNumber()],
  ['Номер счета должен начинаться с 301...', '4081781', corrAccount],
])('says %j of %j', (message, value, validators) => {
  expect(validate(value, { password: 'secret' }, [validators].flat())).toBe(message);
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
