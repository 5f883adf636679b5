/**
 * Converts between the number that a form's field stores and the text in its input. A text that is unfinished or no
 * number is stored as it is, so that the input goes on showing it and the validators see it.
 */
export type FieldValueConverter = {
  /** The unit that the input shows beside the value. */
  postfix?: string;
  /** Turns the stored value into the input's text. */
  format: (stored: unknown) => unknown;
  /** Turns what was typed, or the number that a stepper reports, into the value to store. */
  parse: (input: unknown) => unknown;
  /** Changes a value before it is stored: in a form the parsed one, in an input outside of forms the typed text. */
  normalize?: (value: unknown) => unknown;
};
