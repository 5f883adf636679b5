import { approxEq } from '../approxEq';
import { parseFloatExt } from '../validators/checks';

import type { FieldValueConverter } from './FieldValueConverter';

/** These functions keep the minus of −0, which engines don't write: "-0,5" would turn positive while it is typed. */
const isNegative = (number: number) => number < 0 || Object.is(number, -0);
const textOf = (number: number) => (Object.is(number, -0) ? '-0' : String(number));

/**
 * Multiplies a number by a power of ten by moving the decimal point in its text. A real multiplication would turn 57%
 * into 0.5700000000000001.
 */
function movePoint(number: number, places: number): number {
  const [digits, exponent = '0'] = textOf(number).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}

/** Rounds a share to a tenth of a percent, as a field shows it: 1.0185 becomes 1.019. */
export const roundToTenths = (share: number) => movePoint(Math.round(movePoint(share, 3)), -3);

/**
 * Writes a stored share as percent with at most one decimal. If the share is stored as a text that ends in a separator,
 * the separator stays, because its decimals are still to be typed.
 */
function writePercent(stored: unknown): unknown {
  const share = parseFloatExt(stored ?? '');
  if (Number.isNaN(share)) {
    return stored || '';
  }
  const text = typeof stored === 'string' ? stored : '';
  const sign = isNegative(share) ? '-' : '';
  const percent = Math.abs(movePoint(share, 2));
  if (/[.,]$/.test(text)) {
    return `${sign}${percent.toFixed(0)}${text.at(-1)}`;
  }
  const tenths = Math.abs(Math.round(movePoint(share, 3)));
  const decimal = tenths % 10;
  // 12.04 is written as "12.0" and not as "12", because the next digit typed would otherwise make 125 of it.
  const hasPoint = decimal > 0 || /.[.,]/.test(text) || !approxEq(percent, tenths / 10, 1e-9);
  return `${sign}${Math.floor(tenths / 10)}${hasPoint ? `.${decimal}` : ''}`;
}

function readPercent(input: unknown): unknown {
  if (typeof input === 'number') {
    // The sums of a stepper carry rounding errors: 5.6 + 0.1 is 5.699999999999999.
    return movePoint(Number(input.toFixed(10)), -2);
  }
  if (typeof input !== 'string') {
    return input;
  }
  // A second separator was typed by mistake, so it is dropped.
  const typed = input.replace(/[\s%+]/g, '').replace(/([.,].*?)[.,]+$/, '$1');
  const percent = parseFloatExt(typed);
  if (Number.isNaN(percent)) {
    return input;
  }
  const share = movePoint(percent, -2);
  const [, separator, next] = /([.,])(.?)/.exec(typed) ?? [];
  if (!separator || !Number.isInteger(percent)) {
    return share;
  }
  // The share is stored as a text here, because a number would lose the separator before its decimals are typed.
  const text = textOf(share);
  if (next === '0') {
    return text + (text.includes('.') ? '0' : '.0');
  }
  return text + (next ? '.' : separator);
}

/** For fields that hold a share, in which 1 is 100%, and show it in percent. */
export const FieldPercentValueConverter = {
  postfix: '%',
  format: writePercent,
  parse: readPercent,
} satisfies FieldValueConverter;

/** As `writePercent`, but with all decimals that the share has. */
function writeExactPercent(stored: unknown): unknown {
  const isRounded = typeof stored === 'number' && roundToTenths(stored) !== stored;
  return isRounded ? textOf(movePoint(stored, 2)) : writePercent(stored);
}

/** For shares that are sent as they were typed, so that nobody sends 98.55% and reads 98.6%. */
export const ExactPercentValueConverter = {
  ...FieldPercentValueConverter,
  format: writeExactPercent,
} satisfies FieldValueConverter;
