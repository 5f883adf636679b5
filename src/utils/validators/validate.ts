/** The state of the store, for rules that depend on what the app knows, such as the balance. Read it with selectors. */
export type KnownState = Readonly<Record<string, unknown>>;

/**
 * Checks one field; `values` are those of the whole form. Returns the message to show under it, or nothing. A change of
 * `state` doesn't check the form again by itself: that needs the handler's `formCheck()`.
 */
export type Validator = (
  value: unknown,
  values: Readonly<Record<string, unknown>>,
  state: KnownState,
) => string | undefined;

/** The first message that the field's validators find, in their order. */
export function validate(
  value: unknown,
  values: Readonly<Record<string, unknown>>,
  validators: readonly Validator[] = [],
  state: KnownState = {},
): string | undefined {
  for (const validator of validators) {
    const message = validator(value, values, state);
    if (message) {
      return message;
    }
  }
  return undefined;
}
