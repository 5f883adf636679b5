/**
 * How a field keeps a number while its input shows a text. A text that is only partly typed, or is no number, is kept
 * as it stands, for the input to go on showing it and for the validators to see.
 */
export type FieldValueConverter = {
  /** The unit that the input shows beside the value. */
  postfix?: string;
  /** The stored value as the input's text. */
  format: (stored: unknown) => unknown;
  /** What was typed, or the number that a stepper reports, as the value to store. */
  parse: (input: unknown) => unknown;
  /** A last change on the way to storage. */
  normalize?: (value: unknown) => unknown;
};
