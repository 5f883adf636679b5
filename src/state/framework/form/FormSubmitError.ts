/** Ends a submit with the server's answer, or with a record of the step's own: thrown by any step of a submit. */
export class FormSubmitError extends Error {
  override readonly name = 'FormSubmitError';
  readonly $type = 'FormSubmitError';

  constructor(
    message: string,
    readonly response: unknown,
  ) {
    super(message);
  }
}
