import type { UnknownAction } from 'redux';
import { fork, getContext } from 'redux-saga/effects';

import { SessionEndedError } from '#/api/client/session';
import { log } from '#/log';

import { beginInSession, call, take } from './effects';
import type { Step } from './types';
import { isWantOfData } from './wantOfData';

/** Starts a task for every action of a type. */
export type Listener = {
  readonly type: string;
  task(action: UnknownAction): Step<unknown>;
};

export type ListenerTable = Map<string, Listener['task'][]>;

/** The types of all actions that have a listener, whether it was added to the store or not. */
const awaited = new Set<string>();

export function onEvery<Payload extends object>(
  type: string,
  task: (action: { type: string } & Payload) => Step<unknown>,
): Listener {
  awaited.add(type);
  return { type, task };
}

/** Adds listeners to the store. The tasks of an action start in the order in which their listeners were added. */
export function* listen(...listeners: readonly Listener[]): Step {
  const table = (yield getContext('listeners')) as ListenerTable;
  for (const { type, task } of listeners) {
    table.set(type, [...(table.get(type) ?? []), task]);
  }
}

/**
 * Takes each action once and starts the tasks of all its listeners. With a loop of its own for each of the hundreds of
 * listeners, every dispatch would take longer, and the order of the tasks would be lost.
 */
export function* serveListeners(table: ListenerTable): Step {
  while (true) {
    const action = yield* take(({ type }) => table.has(type) || awaited.has(type));
    if (!table.has(action.type)) {
      log.error(
        `[Store] "${action.type}" has no effect: its handler is missing in its module's assembleDuck, or the module in src/state/registry.ts. The modules in src/state/investorRegistry.ts are added once somebody is signed in.`,
      );
    }
    for (const task of table.get(action.type) ?? []) {
      yield fork(runTask, action.type, () => task(action));
    }
  }
}

/** Runs the task of an action or an event. The task belongs to the session in which that happened. */
export function* runTask(name: string, task: () => Step<unknown>): Step {
  yield* beginInSession();
  yield* safely(name, task);
}

/** Runs a task and logs its failure, which would otherwise also end the task that called it. */
export function* safely(name: string, task: () => Step<unknown>): Step {
  try {
    yield* call(task);
  } catch (error) {
    if (error instanceof SessionEndedError || isWantOfData(error)) {
      log.debug(`[Store::task] ${name} was stopped`, error);
    } else {
      log.error(`[Store::task] ${name} failed`, error);
    }
  }
}
