import { withLock } from '#/utils/withLock';

/*
 * Sessions are counted: each sign-in, sign-out and change of account begins another. What was begun in one of them must
 * not go on in the next, with another investor's token.
 */
let readCount = () => 0;

export function registerSessionCounter(read: () => number) {
  readCount = read;
}

export const currentSession = () => readCount();

let caller: number | undefined;

/** Calls a function for work that began in the given session. Only what it does before its first wait counts so. */
export function callInSession<Result>(session: number | undefined, work: () => Result): Result {
  const outer = caller;
  caller = session;
  try {
    return work();
  } finally {
    caller = outer;
  }
}

/** The session that the calling work began in; the current one where nobody has told. */
export const callersSession = () => caller ?? currentSession();

/** The session has ended meanwhile: whatever came of the request, it is nobody's business any more. */
export class SessionEndedError extends Error {
  override readonly name = 'SessionEndedError';
}

export function ensureSession(session: number) {
  if (session !== currentSession()) {
    throw new SessionEndedError('The session has ended');
  }
}

/** Who asks while the answer is on its way shares it, unless that is another investor's. */
export const onceAtATime = <Answer>(request: () => Promise<Answer>) =>
  withLock(request, () => String(callersSession()));
