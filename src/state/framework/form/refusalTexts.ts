import { log } from '#/log';

import type { FormMessages } from './messages';

/** Where the server says what concerns the whole form. */
const WHOLE_FORM = 'non_field_errors';

const withoutPeriod = (text: string) => text.trim().replace(/\.$/, '').trimEnd();

function readText(id: string, field: string, value: unknown, fallback: string): string {
  if (typeof value === 'string') {
    return value;
  }
  if (Array.isArray(value)) {
    const texts = value.filter((text) => typeof text === 'string');
    return texts.map(withoutPeriod).join('; ');
  }
  if (value !== undefined && value !== null) {
    // Without the value: the server may repeat in it what was typed.
    log.error(`FORM ${id} Unknown error data for field "${field}"`);
  }
  return fallback;
}

/** What a refused submit's answer says of the fields, and of the form as a whole. */
export function readRefusal(id: string, body: Readonly<Record<string, unknown>>) {
  const { [WHOLE_FORM]: whole, ...others } = body;
  const fields: FormMessages = Object.fromEntries(
    Object.entries(others)
      .filter(([, value]) => Boolean(value))
      .map(([field, value]) => [field, readText(id, field, value, 'Ошибка')]),
  );
  const message = readText(id, WHOLE_FORM, whole, 'Неизвестная ошибка данных');
  return { fields, message };
}
