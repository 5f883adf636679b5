import { getAt } from './values';

/**
 * What is wrong with a form, under the names of its fields: flat ("passport.number") or in records as the values are.
 * What concerns the whole form stands under `FORM_ERROR`.
 */
export type FormMessages = Readonly<Record<string, unknown>>;

export const FORM_ERROR = '_error';

export const UNEXPECTED_FAILURE =
  'Непредвиденная ошибка, пожалуйста попробуйте позже или обратитесь к вашему менеджеру';

const findingAt = (messages: FormMessages, field: string) =>
  messages[field] ?? getAt(messages, field);

export function messageAt(messages: FormMessages, field: string): string | undefined {
  const message = findingAt(messages, field);
  return typeof message === 'string' && message !== '' ? message : undefined;
}

/** A check may also say `true`: something is wrong there, and no words are needed. */
export const hasMessage = (messages: FormMessages, field: string) =>
  findingAt(messages, field) === true || messageAt(messages, field) !== undefined;
