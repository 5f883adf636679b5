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
  /** Changes a value once more before it is stored. Inputs outside a form call it before `parse`, and not after it. */
  normalize?: (value: unknown) => unknown;
};
