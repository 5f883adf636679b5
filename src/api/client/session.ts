import { withLock } from '#/utils/withLock';

/*
 * Each sign-in, sign-out and change of account begins a new session, and sessions are known by their number. A request
 * that began in one session mustn't go on in the next, with another investor's token.
 */
let readCount = () => 0;

export function registerSessionCounter(read: () => number) {
  readCount = read;
}

export const currentSession = () => readCount();

let caller: number | undefined;

/**
 * Calls a function whose work belongs to the given session, and so do the requests that it begins. This holds only
 * until the function first waits for something.
 */
export function callInSession<Result>(session: number | undefined, work: () => Result): Result {
  const outer = caller;
  caller = session;
  try {
    return work();
  } finally {
    caller = outer;
  }
}

/** The session that the calling code belongs to: the one given to `callInSession`, or else the current one. */
export const callersSession = () => caller ?? currentSession();

/** The error of a request whose session has ended meanwhile. Nobody needs its answer any more. */
export class SessionEndedError extends Error {
  override readonly name = 'SessionEndedError';
}

export function ensureSession(session: number) {
  if (session !== currentSession()) {
    throw new SessionEndedError('The session has ended');
  }
}

/**
 * Wraps a request so that it is sent only once at a time. Whoever asks meanwhile shares its answer, unless that belongs
 * to another session.
 */
export const onceAtATime = <Answer>(request: () => Promise<Answer>) =>
  withLock(request, () => String(callersSession()));
