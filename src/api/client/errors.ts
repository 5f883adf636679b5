/** What the server answered; `data` is the parsed body, or its text when it isn't JSON. */
export type RequestAnswer = { status: number; data: unknown };

type FailureFacts = {
  /** "NetworkError" when no server was reached. */
  name: 'NetworkError' | 'RequestError';
  message: string;
  method: string;
  address: string;
  response?: RequestAnswer;
};

/**
 * A request that failed. It knows neither the request's headers nor its body nor the address's query,
 * so that whatever is logged of it can't carry a token or a password.
 */
export class RequestFailure extends Error {
  override readonly name: FailureFacts['name'];
  readonly method: string;
  readonly address: string;
  readonly response: RequestAnswer | undefined;

  constructor({ name, message, method, address, response }: FailureFacts) {
    super(message);
    this.name = name;
    this.method = method;
    this.address = address.replace(/[?#].*$/s, '');
    this.response = response;
  }

  toJSON(): FailureFacts {
    const { name, message, method, address, response } = this;
    return { name, message, method, address, response };
  }
}

export const isFailedRequest = (error: unknown): error is RequestFailure =>
  error instanceof RequestFailure;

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

  constructor(
    message: string,
    readonly response?: RequestAnswer,
  ) {
    super(message);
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

  constructor(
    message: string,
    readonly stat: NetworkRequestStat,
    readonly response?: RequestAnswer,
    cause?: unknown,
  ) {
    super(message);
    this.cause = cause;
  }

  toJSON() {
    const { stat, response, cause } = this;
    return { stat, response, cause };
  }
}
