import { log } from '#/log';
import { validate, type Validator } from '#/utils/validators';

import type { StoreState } from '../store/types';

import type { FieldPath } from './fields';
import type { FormCheck } from './formChecks';
import type { FormMessages } from './messages';
import { getAt, type FormValues } from './values';

type CheckOptions<Fields = FormValues> = {
  /**
   * Runs after the rules, for what concerns more than one field. It may add, change and remove messages in `messages`, and
   * read the store.
   */
  extraValidate?(
    values: Partial<Fields>,
    messages: Record<string, unknown>,
    state: StoreState,
  ): void;
  /** Logs which fields have errors, at each check that finds some. The messages may name a balance, so they stay out. */
  debug?: boolean;
};

/** The validators of each field. A field gets the message of the first one that finds an error. */
type FieldValidators<Fields = FormValues> = CheckOptions<Fields> & {
  readonly [Path in FieldPath<Fields>]?: readonly Validator[];
};

/**
 * The rules that a field can be listed under. "nneg" means not negative. All of them refuse an empty field, except
 * `float` and `nnegFloat`.
 */
type FieldList =
  | 'required'
  | 'requiredTrue'
  | 'integer'
  | 'nnegInteger'
  | 'positiveInteger'
  | 'float'
  | 'nnegFloat'
  | 'positiveFloat'
  | 'date';

/** The fields that each rule applies to: `{ required: ['email'] }`. */
export type FieldLists<Fields = FormValues> = CheckOptions<Fields> & {
  readonly [List in FieldList]?: readonly FieldPath<Fields>[];
};

/**
 * The rules of a form: under `v2` the validators of each field, otherwise the fields of each rule. A function that
 * gives the latter is called once, at the first check. Neither way is outdated, whatever the name `v2` suggests.
 */
export type FormValidation<Fields = FormValues> =
  | { v2: FieldValidators<Fields> }
  | FieldLists<Fields>
  | (() => FieldLists<Fields>);

function finish(
  values: FormValues,
  messages: Record<string, unknown>,
  { extraValidate, debug = false }: CheckOptions,
  state: StoreState = {},
): FormMessages {
  extraValidate?.(values, messages, state);
  const fields = Object.keys(messages);
  if (debug && fields.length > 0) {
    log.info('FORM fields with errors', fields);
  }
  return messages;
}

export function createFormValidationV2(map: FieldValidators): FormCheck {
  const { extraValidate, debug, ...fields } = map;
  return (values, state) => {
    const messages: Record<string, unknown> = {};
    for (const [field, validators] of Object.entries(fields)) {
      const message = validate(getAt(values, field), values, validators, state);
      if (message !== undefined) {
        messages[field] = message;
      }
    }
    return finish(values, messages, { extraValidate, debug }, state);
  };
}

const textOf = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '';

const isBlank = (value: unknown) =>
  value === undefined || value === null || (typeof value === 'string' && value.trim() === '');

/** Reads the number at the beginning of a text. Its decimals may follow a comma or a point. */
const numberOf = (value: unknown) => Number.parseFloat(textOf(value).replace(',', '.'));

const isNumeric = (value: unknown) => /^[\d.,]*$/.test(textOf(value));

type Rule = {
  lists: readonly FieldList[];
  isMet(value: unknown): boolean;
  message: string;
};

/** The rules in the order in which they are checked. A field gets the message of the first one that it breaks. */
const RULES: readonly Rule[] = [
  {
    lists: ['required', 'integer', 'nnegInteger', 'positiveInteger', 'date'],
    isMet: (value) => !isBlank(value),
    message: 'Заполните поле',
  },
  { lists: ['requiredTrue'], isMet: (value) => value === true, message: 'Поставьте галочку' },
  {
    lists: ['integer', 'nnegInteger', 'positiveInteger'],
    isMet: (value) => /^\d+$/.test(textOf(value)),
    message: 'Некорректное значение',
  },
  {
    lists: ['nnegInteger'],
    isMet: (value) => numberOf(value) >= 0,
    message: 'Введите неотрицательное значение',
  },
  {
    lists: ['positiveInteger'],
    isMet: (value) => numberOf(value) > 0,
    message: 'Введите положительное значение',
  },
  {
    lists: ['float', 'nnegFloat', 'positiveFloat'],
    isMet: isNumeric,
    message: 'Некорректное значение',
  },
  {
    lists: ['nnegFloat'],
    isMet: (value) => isBlank(value) || numberOf(value) >= 0,
    message: 'Введите неотрицательное значение',
  },
  {
    lists: ['positiveFloat'],
    isMet: (value) => numberOf(value) > 0,
    message: 'Введите положительное значение',
  },
  {
    lists: ['date'],
    isMet: (value) => /^\d{2}\.\d{2}\.\d{4}$/.test(textOf(value)),
    message: 'Введите дату в формате ДД.ММ.ГГГГ',
  },
];

function checkLists(lists: FieldLists, values: FormValues, state?: StoreState): FormMessages {
  const messages: Record<string, unknown> = {};
  for (const rule of RULES) {
    for (const field of rule.lists.flatMap((list) => lists[list] ?? [])) {
      if (!(field in messages) && !rule.isMet(getAt(values, field))) {
        messages[field] = rule.message;
      }
    }
  }
  return finish(values, messages, lists, state);
}

/** Makes a form's check from its rules. */
export function createFormValidate(validation: FormValidation): FormCheck {
  if (typeof validation === 'function') {
    let lists: FieldLists | undefined;
    return (values, state) => checkLists((lists ??= validation()), values, state);
  }
  return 'v2' in validation
    ? createFormValidationV2(validation.v2)
    : (values, state) => checkLists(validation, values, state);
}
