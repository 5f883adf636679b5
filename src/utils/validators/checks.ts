/** The first digits of Russian account numbers, which tell whose account it is. */
export enum PaymentAccountType {
  PERSONAL_ACCOUNT = '40817',
  INDIVIDUAL_ACCOUNT = '40802',
  COMPANY_ACCOUNT = '407',
  CORR_ACCOUNT = '301',
}

/** The smallest and the largest allowed value. An absent limit allows everything. */
export type Limits = { min?: number; max?: number };

/** True for what a field holds before anything is entered. A text of spaces, 0 and false are values. */
export function isEmptyValue(value: unknown): boolean {
  if (Array.isArray(value) || isFileList(value)) {
    return value.length === 0;
  }
  return value === undefined || value === null || value === '';
}

/** The class is recognised by its name, because it exists only in browsers. */
const isFileList = (value: unknown): value is { length: number } =>
  Object.prototype.toString.call(value) === '[object FileList]';

/** Reads a number as people type it, such as "1 000,50". */
export function parseFloatExt(value: unknown): number {
  if (typeof value !== 'string') {
    return Number(value);
  }
  const text = value.replace(',', '.').replace(/\s/g, '').replace(/\.$/, '');
  // The check is needed because `parseFloat` would also read the word "Infinity".
  return /^[-+]?[\d.]/.test(text) ? Number.parseFloat(text) : Number.NaN;
}

export function isInteger(value: unknown): boolean {
  return typeof value === 'string' ? /^-?\d+$/.test(value.trim()) : Number.isInteger(value);
}

export function isFloatValue(value: unknown): boolean {
  return typeof value === 'string'
    ? /^-?[\d\s]+([.,]\d*)?$/.test(value.trim())
    : typeof value === 'number' && !Number.isNaN(value);
}

const EMAIL = /^[\w.!#$%&'*+/=?^{}~|`-]+@[a-z\d-]+(\.[a-z\d-]+)+$/i;

export const isValidEmail = (value: unknown) => typeof value === 'string' && EMAIL.test(value);

/** Whether the value is a Russian mobile number. */
export const isValidPhone = (value: unknown) =>
  typeof value === 'string' && /^(\+7|7|8)?9\d{9}$/.test(value.replace(/[\s()-]/g, ''));

/** Checks only the form of the text, so 31.02.2023 passes. */
export const isValidDate = (value: unknown) =>
  typeof value === 'string' && /^\d\d\.\d\d\.\d{4}$/.test(value);

const isWithin = (n: number, { min, max }: Limits) =>
  !(max !== undefined && n > max) && !(min !== undefined && n < min);

/** A value that is no number counts as in range, because other validators report it. */
export const isInRange = (value: unknown, limits: Limits) => isWithin(parseFloatExt(value), limits);

export const isRequiredLength = (value: unknown, limits: Limits) =>
  (typeof value === 'string' || Array.isArray(value)) && isWithin(value.length, limits);

/** Whether an account number begins with the right digits. It must be a text: a number can't hold its 20 digits. */
export function isAccountNumberRequired(value: unknown, prefix?: string): boolean {
  const { PERSONAL_ACCOUNT, INDIVIDUAL_ACCOUNT, COMPANY_ACCOUNT } = PaymentAccountType;
  const prefixes = prefix ? [prefix] : [PERSONAL_ACCOUNT, INDIVIDUAL_ACCOUNT, COMPANY_ACCOUNT];
  return typeof value === 'string' && prefixes.some((start) => value.startsWith(start));
}

/** Uses `search`, because `test` would remember its position in a pattern with the flag "g" and fail the next time. */
export const isCorrectValueFormat = (value: unknown, { format }: { format: RegExp }) =>
  String(value).search(format) >= 0;
