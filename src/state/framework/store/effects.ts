import type { Action, Store, UnknownAction } from 'redux';
import * as effects from 'redux-saga/effects';

import { callInSession, currentSession, SessionEndedError } from '#/api/client/session';

import type { Selector, Step, StoreState } from './types';

/*
 * The effects of redux-saga with types: `const rows = yield* select(getRows)`. A plain `yield` would give `any`.
 */

type Work<Args extends unknown[], Result> = (
  ...args: Args
) => Step<Result> | Promise<Result> | Result;

export function* select<Value>(selector: Selector<Value>): Step<Value> {
  return (yield effects.select(selector)) as Value;
}

export function* put(action: UnknownAction): Step {
  yield effects.put(action);
}

/**
 * Dispatches the action that `decide` makes from the state, before any other task can run. With `select` and `put`,
 * another task could change the state in between, and its change would be lost. Returns false if there was no action.
 */
export function* change(decide: (state: StoreState) => UnknownAction | undefined): Step<boolean> {
  const { dispatch, getState } = (yield effects.getContext('store')) as Store<StoreState>;
  const action = decide(getState());
  if (action) {
    dispatch(action);
  }
  return action !== undefined;
}

/** Dispatches an action at once. With `put`, other tasks that are due could run before it. */
export const changeNow = (action: UnknownAction) => change(() => action);

/** Adds the state modules that the app doesn't need before somebody is signed in, unless that has been done. */
export function* addLateModules(): Step {
  const add = (yield effects.getContext('addLateModules')) as () => void;
  add();
}

const SESSION = 'session';

/** Makes the running task belong to the current session. Called when a task starts. */
export function* beginInSession(): Step {
  yield effects.setContext({ [SESSION]: currentSession() });
}

const getTaskSession = () => effects.getContext(SESSION);

/** Returns false if the session that the running task belongs to has ended. */
export function* isSessionCurrent(): Step<boolean> {
  const session = yield getTaskSession();
  return session === undefined || session === currentSession();
}

/**
 * Calls a function or a task. The requests that it sends with an access token belong to the session of the running
 * task, and fail once that has ended.
 */
export function* call<Args extends unknown[], Result>(
  work: Work<Args, Result>,
  ...args: Args
): Step<Awaited<Result>> {
  const session = (yield getTaskSession()) as number | undefined;
  return (yield effects.call(() =>
    callInSession(session, () => work(...args) as unknown),
  )) as Awaited<Result>;
}

export function* take(isExpected: (action: UnknownAction) => boolean): Step<UnknownAction> {
  return (yield effects.take((action: Action) =>
    isExpected(action as UnknownAction),
  )) as UnknownAction;
}

export function* delay(ms: number): Step {
  yield effects.delay(ms);
}

/** Waits, and ends the task if another session has begun meanwhile. Its investor mustn't get what comes next. */
export function* delayInSession(ms: number): Step {
  yield* delay(ms);
  if (!(yield* isSessionCurrent())) {
    throw new SessionEndedError('The session has ended');
  }
}
