import { getAt } from './values';

/**
 * The error messages of a form by the names of its fields, either under their paths ("passport.number") or nested like
 * the values. `FORM_ERROR` has the message for the whole form.
 */
export type FormMessages = Readonly<Record<string, unknown>>;

export const FORM_ERROR = '_error';

export const UNEXPECTED_FAILURE =
  'Непредвиденная ошибка, пожалуйста попробуйте позже или обратитесь к вашему менеджеру';

/** Follows the error of a submit that may have been carried out: "try later" alone would invite a second payment. */
export const POSSIBLY_DONE =
  'Возможно, операция уже выполнена. Проверьте баланс и портфель, прежде чем повторить её.';

/** Stands for the whole form when the platform has refused it without a message for all of it. */
export const UNKNOWN_REFUSAL = 'Неизвестная ошибка данных';

const findingAt = (messages: FormMessages, field: string) =>
  messages[field] ?? getAt(messages, field);

export function messageAt(messages: FormMessages, field: string): string | undefined {
  const message = findingAt(messages, field);
  return typeof message === 'string' && message !== '' ? message : undefined;
}

/** True if a field has an error. A check may give `true` for one that needs no text. */
export const hasMessage = (messages: FormMessages, field: string) =>
  findingAt(messages, field) === true || messageAt(messages, field) !== undefined;
