import { approxEq } from '../approxEq';
import { parseFloatExt } from '../validators/checks';

import type { FieldValueConverter } from './FieldValueConverter';

/** Engines write −0 without its sign: "-0,5" would turn positive on its way. */
const isNegative = (number: number) => number < 0 || Object.is(number, -0);
const textOf = (number: number) => (Object.is(number, -0) ? '-0' : String(number));

/** Moves the decimal point in the text: a multiplication makes 0.5700000000000001 of 57%. */
function movePoint(number: number, places: number): number {
  const [digits, exponent = '0'] = textOf(number).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}

/** The share as percent with at most one decimal. A text keeps the separator that it was typed with so far. */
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
  // Where 12.04 is shown as 12, one more digit would make 125 of it.
  const hasPoint = decimal > 0 || /.[.,]/.test(text) || !approxEq(percent, tenths / 10, 1e-9);
  return `${sign}${Math.floor(tenths / 10)}${hasPoint ? `.${decimal}` : ''}`;
}

function readPercent(input: unknown): unknown {
  if (typeof input === 'number') {
    // The sums of a stepper carry the noise of binary fractions: 5.6 + 0.1 is 5.699999999999999.
    return movePoint(Number(input.toFixed(10)), -2);
  }
  if (typeof input !== 'string') {
    return input;
  }
  // A second separator is a slip of the thumb.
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
  // A number would lose the separator before its decimals are typed.
  const text = textOf(share);
  if (next === '0') {
    return text + (text.includes('.') ? '0' : '.0');
  }
  return text + (next ? '.' : separator);
}

/** Shares, 1 for 100%, typed in percent. */
export const FieldPercentValueConverter = {
  postfix: '%',
  format: writePercent,
  parse: readPercent,
} satisfies FieldValueConverter;
