/** Checks one field; `values` are those of the whole form. Returns the message to show under it, or nothing. */
export type Validator = (
  value: unknown,
  values: Readonly<Record<string, unknown>>,
) => string | undefined;

/** The first message that the field's validators find, in their order. */
export function validate(
  value: unknown,
  values: Readonly<Record<string, unknown>>,
  validators: readonly Validator[] = [],
): string | undefined {
  for (const validator of validators) {
    const message = validator(value, values);
    if (message) {
      return message;
    }
  }
  return undefined;
}
