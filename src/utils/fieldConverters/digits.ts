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
  // A text with too many digits is stored as it is, because a number would change the last ones.
  return Number.isSafeInteger(number) ? number : input;
}

/** Cuts a text after its kopecks. Nothing that was typed is ever rounded. */
function cutToKopecks(value: unknown): unknown {
  return typeof value === 'string' && isFloatValue(value)
    ? value.replace(/(.[.,]..).+$/, '$1')
    : value;
}

/** For fields that hold a count. */
export const NumberFieldConverter = {
  format: writeDigits,
  parse: readDigits,
} satisfies FieldValueConverter;

/** For fields that hold an amount in roubles. An amount with kopecks is stored as the text that was typed. */
export const FieldAmountValueConverter = {
  postfix: CURRENCY_RUB,
  format: writeDigits,
  parse: readDigits,
  normalize: cutToKopecks,
} satisfies FieldValueConverter;
