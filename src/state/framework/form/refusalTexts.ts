import { log } from '#/log';

import { UNKNOWN_REFUSAL, type FormMessages } from './messages';

/** The key under which the platform sends the messages for the whole form. */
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
    // The value isn't logged, because the platform may repeat in it what the investor has typed.
    log.error(`FORM ${id} Unknown error data for field "${field}"`);
  }
  return fallback;
}

/** Whether a part of the answer tells the app what to do, and isn't meant for the investor. */
const isForApp = (value: unknown) =>
  typeof value === 'object' && value !== null && 'error_type' in value;

/** Reads the errors in the answer to a refused submit: those of the fields, and the one for the whole form. */
export function readRefusal(id: string, body: Readonly<Record<string, unknown>>) {
  const { [WHOLE_FORM]: whole, ...others } = body;
  const fields: FormMessages = Object.fromEntries(
    Object.entries(others)
      .filter(([, value]) => Boolean(value) && !isForApp(value))
      .map(([field, value]) => [field, readText(id, field, value, 'Ошибка')]),
  );
  const message = readText(id, WHOLE_FORM, whole, UNKNOWN_REFUSAL);
  return { fields, message };
}

/** Says all of a refusal in one text, for investors who don't see the fields. */
export function explainRefusal({ fields, message }: ReturnType<typeof readRefusal>): string {
  const texts = Object.values(fields).filter((text) => typeof text === 'string' && text !== '');
  return message === UNKNOWN_REFUSAL && texts.length > 0 ? texts.join('; ') : message;
}
