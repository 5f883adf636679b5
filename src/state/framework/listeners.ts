import type { UnknownAction } from 'redux';
import { fork, getContext } from 'redux-saga/effects';

import { log } from '#/log';

import { beginInSession, call, take } from './effects';
import type { Step } from './types';

/** Starts a task for every action of a type. */
export type Listener = {
  readonly type: string;
  task(action: UnknownAction): Step<unknown>;
};

export type ListenerTable = Map<string, Listener['task'][]>;

export const onEvery = <Payload extends object>(
  type: string,
  task: (action: { type: string } & Payload) => Step<unknown>,
): Listener => ({ type, task });

/** Joins a store's listeners for as long as the store lives; those that joined first hear an action first. */
export function* listen(...listeners: readonly Listener[]): Step {
  const table = (yield getContext('listeners')) as ListenerTable;
  for (const { type, task } of listeners) {
    table.set(type, [...(table.get(type) ?? []), task]);
  }
}

/**
 * Hears every action once for all listeners. Hundreds of them, each waiting for itself, would be asked one by one
 * at every dispatch, and would lose their order.
 */
export function* serveListeners(table: ListenerTable): Step {
  while (true) {
    const action = yield* take(({ type }) => table.has(type));
    for (const task of table.get(action.type) ?? []) {
      yield fork(runTask, action.type, () => task(action));
    }
  }
}

/** Runs the task of one event, in the session that the event happened in. */
export function* runTask(name: string, task: () => Step<unknown>): Step {
  yield* beginInSession();
  yield* safely(name, task);
}

/** Runs a task whose failure ends that task only, and not whoever started it. */
export function* safely(name: string, task: () => Step<unknown>): Step {
  try {
    yield* call(task);
  } catch (error) {
    log.error(`[Store::task] ${name} failed`, error);
  }
}
