import { setHidden } from '#/api/client/errors';

/** Reads the error text of an answer that may have any shape. */
export function readReason(answer: unknown): string | undefined {
  const { error } = (answer ?? {}) as { error?: unknown };
  return typeof error === 'string' && error ? error : undefined;
}

/**
 * Any step of a submit can throw this to end the submit as failed. `response` is an answer of the platform, or a record
 * like one: the form shows the `error` in it.
 */
export class FormSubmitError extends Error {
  override readonly name = 'FormSubmitError';
  readonly $type = 'FormSubmitError';
  readonly response: unknown;

  /** With `isWanted`, the investor themselves has ended the submit, and the log gets no error. */
  constructor(
    message: string,
    response: unknown,
    readonly isWanted = false,
  ) {
    super(message);
    setHidden(this, 'response', response);
  }
}
