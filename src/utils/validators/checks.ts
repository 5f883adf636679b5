/** The first digits of Russian account numbers, by whose account it is. */
export enum PaymentAccountType {
  PERSONAL_ACCOUNT = '40817',
  INDIVIDUAL_ACCOUNT = '40802',
  COMPANY_ACCOUNT = '407',
  CORR_ACCOUNT = '301',
}

/** Limits that are themselves allowed; an absent one sets no limit. */
export type Limits = { min?: number; max?: number };

/** True for what a field holds before anything is entered. A text of spaces, 0 and false are values. */
export function isEmptyValue(value: unknown): boolean {
  if (Array.isArray(value) || isFileList(value)) {
    return value.length === 0;
  }
  return value === undefined || value === null || value === '';
}

/** Only browsers have the class, so it's known by its name. */
const isFileList = (value: unknown): value is { length: number } =>
  Object.prototype.toString.call(value) === '[object FileList]';

/** A number as people type it: "1 000,50". */
export function parseFloatExt(value: unknown): number {
  if (typeof value !== 'string') {
    return Number(value);
  }
  const text = value.replace(',', '.').replace(/\s/g, '').replace(/\.$/, '');
  // The engine's own reading takes the word "Infinity" too.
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

/** A Russian mobile number. */
export const isValidPhone = (value: unknown) =>
  typeof value === 'string' && /^(\+7|7|8)?9\d{9}$/.test(value.replace(/[\s()-]/g, ''));

/** Looks at the form only: 31.02.2023 passes. */
export const isValidDate = (value: unknown) =>
  typeof value === 'string' && /^\d\d\.\d\d\.\d{4}$/.test(value);

const isWithin = (n: number, { min, max }: Limits) =>
  !(max !== undefined && n > max) && !(min !== undefined && n < min);

/** What isn't a number is in every range: other validators speak of it. */
export const isInRange = (value: unknown, limits: Limits) => isWithin(parseFloatExt(value), limits);

export const isRequiredLength = (value: unknown, limits: Limits) =>
  (typeof value === 'string' || Array.isArray(value)) && isWithin(value.length, limits);

/** An account number is a text: its 20 digits are more than a number can hold. */
export function isAccountNumberRequired(value: unknown, prefix?: string): boolean {
  const { PERSONAL_ACCOUNT, INDIVIDUAL_ACCOUNT, COMPANY_ACCOUNT } = PaymentAccountType;
  const prefixes = prefix ? [prefix] : [PERSONAL_ACCOUNT, INDIVIDUAL_ACCOUNT, COMPANY_ACCOUNT];
  return typeof value === 'string' && prefixes.some((start) => value.startsWith(start));
}

/** `search` and not `test`: that one remembers its place in a pattern with the flag "g". */
export const isCorrectValueFormat = (value: unknown, { format }: { format: RegExp }) =>
  String(value).search(format) >= 0;
