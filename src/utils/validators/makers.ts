import { numWordForm } from '../format/words';

import {
  isAccountNumberRequired,
  isCorrectValueFormat,
  isEmptyValue,
  isFloatValue,
  isInteger,
  isRequiredLength,
  isValidDate,
  isValidEmail,
  isValidPhone,
  type Limits,
  parseFloatExt,
} from './checks';
import type { KnownState, Validator } from './validate';

/** Lets an empty value pass, because only `required` reports that. */
const unlessEmpty =
  (validator: Validator): Validator =>
  (value, ...rest) =>
    isEmptyValue(value) ? undefined : validator(value, ...rest);

const passing = (check: (value: unknown) => boolean, message: string): Validator =>
  unlessEmpty((value) => (check(value) ? undefined : message));

export const required = (): Validator => (value) =>
  isEmptyValue(value) ? 'Заполните поле' : undefined;

export const requireInteger = () => passing(isInteger, 'Введите целое значение');

export const requireFloat = () => passing(isFloatValue, 'Необходимо ввести корректное число');

export const requireEmail = () =>
  passing(isValidEmail, 'Указанный E-mail имеет неправильный формат');

export const requirePhone = () => passing(isValidPhone, 'Укажите корректный номер телефона');

/** An untouched checkbox passes. To refuse it, put `required()` before this validator. */
export const requireTrue = () => passing((value) => value === true, 'Поставьте галочку');

export const requireDate = () => passing(isValidDate, 'Введите дату в формате ДД.ММ.ГГГГ');

export const requireFormat = ({
  format,
  description = 'Неверный формат данных',
}: {
  format: RegExp;
  description?: string;
}) => passing((value) => isCorrectValueFormat(value, { format }), description);

type Range = Limits & { valueFormatter?: (limit: number) => string };

/**
 * Refuses negative numbers whatever `min` is. A value that is no number passes, because `requireFloat` reports it. Limits
 * that depend on the investor are read from the store by a function.
 */
export const requireRange = (range: Range | ((state: KnownState) => Range)) =>
  unlessEmpty((value, _, state) => {
    const limits = typeof range === 'function' ? range(state) : range;
    const { min, max, valueFormatter = String } = limits;
    const number = parseFloatExt(value);
    if (number < 0) {
      return 'Значение должно быть положительным';
    }
    if (max !== undefined && number > max) {
      return `Значение не должно быть больше ${valueFormatter(max)}`;
    }
    if (min !== undefined && number < min) {
      return `Значение должно быть больше ${valueFormatter(min)}`;
    }
    return undefined;
  });

export const requireLength = ({ min, max }: Limits) =>
  unlessEmpty((value) => {
    const isText = typeof value === 'string';
    if (!isText && !Array.isArray(value)) {
      return 'Значением должен быть текст или массив значений';
    }
    if (!isRequiredLength(value, { min })) {
      return isText
        ? `Длина текста должна быть больше ${numWordForm(min, 'chars_parental')}`
        : `Необходимо выбрать как минимум ${numWordForm(min, 'values')}`;
    }
    if (!isRequiredLength(value, { max })) {
      return isText
        ? `Длина текста должна быть меньше ${numWordForm(max, 'chars_parental')}`
        : `Необходимо выбрать не более ${numWordForm(max, 'values')}`;
    }
    return undefined;
  });

export const requireSame = ({
  fieldName,
  fieldTitle = fieldName,
}: {
  fieldName: string;
  fieldTitle?: string;
}) =>
  unlessEmpty((value, values) =>
    value === values[fieldName] ? undefined : `Должно совпадать с полем ${fieldTitle}.`,
  );

const ACCOUNT_NUMBER_LENGTH = 20;

/** Checks an account number. Without a prefix, it may be the account of a person, a sole trader or a company. */
export const requireAccountNumber = (prefix?: string) =>
  unlessEmpty((given) => {
    const value = typeof given === 'string' ? given.trim() : given;
    if (!isInteger(value)) {
      return 'Номер счета должен состоять только из цифр';
    }
    if (!isAccountNumberRequired(value, prefix)) {
      return prefix
        ? `Номер счета должен начинаться с ${prefix}...`
        : 'Номер счета не соответствует критериям платформы. Пожалуйста, обратитесь в поддержку.';
    }
    return isRequiredLength(value, { min: ACCOUNT_NUMBER_LENGTH, max: ACCOUNT_NUMBER_LENGTH })
      ? undefined
      : `Номер счета должен состоять из ${ACCOUNT_NUMBER_LENGTH} цифр`;
  });
