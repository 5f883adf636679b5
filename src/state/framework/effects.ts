import type { Action, Store, UnknownAction } from 'redux';
import * as effects from 'redux-saga/effects';

import { callInSession, currentSession } from '#/api/client/session';

import type { Selector, Step, StoreState } from './types';

/*
 * The task runner's effects with their types: `const rows = yield* select(getRows)`. A bare `yield` gives `any`.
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
 * Reads the state and changes it in one step, with no other task between; gives whether there was anything to change.
 * A `put` would come after whatever else the runner has queued, and write over it.
 */
export function* change(decide: (state: StoreState) => UnknownAction | undefined): Step<boolean> {
  const { dispatch, getState } = (yield effects.getContext('store')) as Store<StoreState>;
  const action = decide(getState());
  if (action) {
    dispatch(action);
  }
  return action !== undefined;
}

/** Changes the state before anything else happens; for changes that mustn't come apart. */
export const changeNow = (action: UnknownAction) => change(() => action);

const SESSION = 'session';

/** Says which session a task belongs to: the one in which its cause happened. */
export function* beginInSession(): Step {
  yield effects.setContext({ [SESSION]: currentSession() });
}

const getTaskSession = () => effects.getContext(SESSION);

/** Whether the session that the task belongs to goes on. */
export function* isSessionCurrent(): Step<boolean> {
  const session = yield getTaskSession();
  return session === undefined || session === currentSession();
}

/** Requests that the work sends belong to the session of the task. */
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
