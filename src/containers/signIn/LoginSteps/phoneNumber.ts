/**
 * What is removed from a phone number, such as the invisible marks in numbers that were copied from the contacts.
 * Brackets, spaces and dashes may stay.
 */
const FOREIGN = /[^\d+()\s-]/g;

/** The "+7" with which the field begins, if a whole number with its own country code was typed or pasted behind it. */
const REPEATED_CODE = /^\+7[\s()-]*(?=(\+7|7|8)[\s()-]*9)/;

export const cleanPhone = (text: unknown) =>
  String(text).replace(FOREIGN, '').replace(REPEATED_CODE, '');
