/** What the server answered; `data` is the parsed body, or its text when it isn't JSON. */
export type RequestAnswer = { status: number; data: unknown };

const textOrNothing = (value: unknown) => (typeof value === 'string' ? value : undefined);

/**
 * Returns what the log and the crash reports may tell of an answer's body: its status, its error and the names of its
 * fields. The fields themselves may hold data of the investor, or repeat what they have typed. So may the error:
 * everything that was sent with the request is masked in it.
 */
export function outlineOf(body: unknown, sent?: unknown) {
  if (typeof body !== 'object' || body === null) {
    return {};
  }
  const { status, error, detail } = body as Readonly<Record<string, unknown>>;
  const reason = textOrNothing(error) ?? textOrNothing(detail);
  return {
    status: textOrNothing(status),
    error: reason && hideSent(reason, sent),
    fields: Object.keys(body),
  };
}

const summaryOf = (response?: RequestAnswer, sent?: unknown) =>
  response && { httpStatus: response.status, ...outlineOf(response.data, sent) };

/** Shorter values, such as the number of an account type, could be part of any text. */
const MIN_SECRET = 4;

/** Stands for what was sent if an answer may name more than that, such as what the platform has read in a passport. */
export const ANYTHING = Symbol('anything');

/** Masks in a text all that was sent with a request. */
export function hideSent(text: string, sent: unknown): string {
  if (sent === ANYTHING) {
    return '***';
  }
  if (typeof sent === 'object' && sent !== null) {
    return Object.values(sent).reduce<string>(hideSent, text);
  }
  const value = typeof sent === 'string' || typeof sent === 'number' ? String(sent) : '';
  return value.length < MIN_SECRET ? text : text.split(value).join('***');
}

/** Sets a field of an error so that neither the log nor the crash reports copy it. */
export function setHidden(error: Error, name: string, value: unknown) {
  Object.defineProperty(error, name, { value, enumerable: false });
}

type FailureFacts = {
  /** "NetworkError" when no server was reached. */
  name: 'NetworkError' | 'RequestError';
  message: string;
  method: string;
  address: string;
  response?: RequestAnswer;
  /** True if the request carried an access token. */
  isSigned?: boolean;
  /** The request's body. Only needed to mask it. */
  sent?: unknown;
};

/**
 * A request that failed. It knows neither the request's headers nor its body nor the address's query, and hides the
 * answer from the log, so that whatever is logged of it can't carry a token or a password.
 */
export class RequestFailure extends Error {
  override readonly name: FailureFacts['name'];
  readonly method: string;
  readonly address: string;
  readonly response: RequestAnswer | undefined;
  readonly isSigned: boolean;
  /** What the log may tell of the answer. */
  readonly answer: object | undefined;

  constructor({ name, message, method, address, response, isSigned = false, sent }: FailureFacts) {
    super(message);
    this.name = name;
    this.method = method;
    this.address = address.replace(/[?#].*$/s, '');
    this.isSigned = isSigned;
    this.answer = summaryOf(response, sent);
    setHidden(this, 'response', response);
  }

  toJSON() {
    const { name, message, method, address, answer } = this;
    return { name, message, method, address, answer };
  }
}

export const isFailedRequest = (error: unknown): error is RequestFailure =>
  error instanceof RequestFailure;

/** True if the platform has said neither yes nor no. It may do so when it is asked again. */
export function isUnanswered(error: unknown): boolean {
  const status = isFailedRequest(error) ? error.response?.status : undefined;
  return status === undefined || status < 400 || status >= 500;
}

/**
 * The access token is too old, and the platform has neither renewed it nor refused to. The request itself wasn't sent.
 */
export class AccessTokenFailure extends RequestFailure {
  constructor() {
    super({
      name: 'NetworkError',
      message: 'No access token in time',
      method: 'POST',
      address: '/token/refresh/',
    });
  }
}

/** There is no access token that could be used, so the request wasn't sent. */
export class UnauthorizedRequestError extends Error {
  override readonly name = 'UnauthorizedRequestError';

  readonly response: RequestAnswer | undefined;

  constructor(message: string, response?: RequestAnswer) {
    super(message);
    setHidden(this, 'response', response);
  }
}

/** Measures how long a request takes. The times are in milliseconds of the Unix epoch. */
export class NetworkRequestStat {
  startTime = Date.now();
  endTime: number | undefined;

  reset() {
    this.startTime = Date.now();
    this.endTime = undefined;
  }

  finish() {
    this.endTime = Date.now();
  }

  /** The duration in milliseconds. Reading it ends a measurement that is still running. */
  getDuration(): number {
    this.endTime ??= Date.now();
    return this.endTime - this.startTime;
  }

  toString(): string {
    const end = this.endTime ?? 'n/a';
    return `startTime=${this.startTime}; endTime=${end}; duration=${this.getDuration()}ms`;
  }

  toJSON() {
    const duration = this.getDuration();
    return {
      startTime: new Date(this.startTime).toISOString(),
      endTime: new Date(this.startTime + duration).toISOString(),
      duration,
    };
  }
}

/** The error as which a failed request is logged. Crash reporting groups these errors by the message of their cause. */
export class NetworkRequestError extends Error {
  override readonly name = 'NetworkRequestError';
  override readonly cause: unknown;
  readonly response: RequestAnswer | undefined;
  /** What the log may tell of the answer, unless the cause tells it. */
  readonly answer: object | undefined;

  constructor(
    message: string,
    readonly stat: NetworkRequestStat,
    response?: RequestAnswer,
    cause?: unknown,
  ) {
    super(message);
    this.cause = cause;
    this.answer = isFailedRequest(cause) ? undefined : summaryOf(response);
    setHidden(this, 'response', response);
  }

  toJSON() {
    const { stat, answer, cause } = this;
    return { stat, answer, cause };
  }
}
