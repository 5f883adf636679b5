/** Brackets, blanks and dashes may stay; a number copied from the contacts also has marks that nobody sees. */
const FOREIGN = /[^\d+()\s-]/g;

/** A country's code, typed or pasted behind the one that the field begins with. */
const REPEATED_CODE = /^\+7[\s()-]*(?=(\+7|7|8)[\s()-]*9)/;

export const cleanPhone = (text: unknown) =>
  String(text).replace(FOREIGN, '').replace(REPEATED_CODE, '');
