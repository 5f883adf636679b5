import { CURRENCY_RUB, splitNumberWithDigestGroups } from '../format/numbers';
import { isFloatValue, parseFloatExt } from '../validators/checks';

import type { FieldValueConverter } from './FieldValueConverter';

const writeDigits = (stored: unknown) =>
  typeof stored === 'number' ? splitNumberWithDigestGroups(stored, 0, '') : stored;

function readDigits(input: unknown): unknown {
  if (typeof input !== 'string' || /[^\d\s]/.test(input)) {
    return input;
  }
  const number = parseFloatExt(input);
  // A number holds 15 digits for certain; of a longer text it would change the last ones.
  return Number.isSafeInteger(number) ? number : input;
}

/** A text is cut after its kopecks; nothing that was typed is rounded. */
function cutToKopecks(value: unknown): unknown {
  return typeof value === 'string' && isFloatValue(value)
    ? value.replace(/(.[.,]..).+$/, '$1')
    : value;
}

/** Counts. */
export const NumberFieldConverter = {
  format: writeDigits,
  parse: readDigits,
} satisfies FieldValueConverter;

/** Roubles. An amount with kopecks stays the text that was typed. */
export const FieldAmountValueConverter = {
  postfix: CURRENCY_RUB,
  format: writeDigits,
  parse: readDigits,
  normalize: cutToKopecks,
} satisfies FieldValueConverter;
