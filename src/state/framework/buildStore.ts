import {
  applyMiddleware,
  legacy_createStore as createStore,
  type Reducer,
  type Store,
} from 'redux';
import createSagaMiddleware, { type Task } from 'redux-saga';
import { fork } from 'redux-saga/effects';

import { forgetOnReset, RESET_ACCOUNT } from './accountReset';
import { combineRecords } from './combineRecords';
import { followUps } from './followUps';
import { checkForms, ownerOf } from './form/formChecks';
import { emptyForms, PREFIX as FORM_PREFIX, type Forms } from './form/formState';
import { safely, serveListeners, type ListenerTable } from './listeners';
import { persist, persistedReducer, type EntryStorage, type PersistedRecords } from './persistence';
import { getReducers, getSagas, type DuckRegistry } from './registerDucks';
import type { Step } from './types';

/** Makes a state module's reducer begin with an empty state when the account is reset. */
function accountReducer(reducer: Reducer): Reducer {
  return (slice, action) => reducer(action.type === RESET_ACCOUNT ? undefined : slice, action);
}

/** Makes an account reset empty the forms, except those of the state modules that belong to the device. */
function formsReducer(reducer: Reducer, accountPrefixes: ReadonlySet<string>): Reducer {
  const isAccounts = (form: string) => {
    const owner = ownerOf(form);
    return owner === undefined || accountPrefixes.has(owner);
  };
  return (forms: Forms | undefined, action) =>
    forms && action.type === RESET_ACCOUNT ? emptyForms(forms, isAccounts) : reducer(forms, action);
}

function buildReducer(registry: DuckRegistry, persisted: PersistedRecords) {
  const accountPrefixes = new Set(
    Object.values(registry).flatMap(({ PREFIX, belongsTo }) =>
      PREFIX && belongsTo === 'account' ? [PREFIX] : [],
    ),
  );
  const sliceReducer = (prefix: string, reducer: Reducer) => {
    if (prefix === FORM_PREFIX) {
      return formsReducer(reducer, accountPrefixes);
    }
    return accountPrefixes.has(prefix) ? accountReducer(reducer) : reducer;
  };
  const records = Object.entries(persisted).map(([field, record]) => [
    field,
    persistedReducer(field, record),
  ]);
  const slices = Object.entries(getReducers(registry)).map(([prefix, reducer]) => [
    prefix,
    sliceReducer(prefix, reducer),
  ]);
  return combineRecords(Object.fromEntries([...records, ...slices]));
}

/** What tasks can get from their store. */
type TaskContext = { listeners?: ListenerTable; store?: Store; addLateModules?: () => void };

/**
 * Makes the store from its state modules, starts their tasks, and begins to read the persisted records from `storage`.
 * `getLateModules` returns the state modules that `addLateModules` adds.
 */
export function buildStore(
  registry: DuckRegistry,
  persisted: PersistedRecords,
  storage: EntryStorage,
  getLateModules: () => DuckRegistry = () => ({}),
) {
  const listeners: ListenerTable = new Map();
  const tasks = createSagaMiddleware<TaskContext>();
  const base = createStore(
    buildReducer(registry, persisted),
    applyMiddleware(tasks, followUps, checkForms, forgetOnReset),
  );

  function* runRoots(modules: DuckRegistry): Step {
    for (const rootSaga of getSagas(modules)) {
      yield fork(safely, 'root task', rootSaga);
    }
  }

  let isComplete = false;
  function addLateModules() {
    if (!isComplete) {
      isComplete = true;
      const late = getLateModules();
      base.replaceReducer(buildReducer({ ...registry, ...late }, persisted));
      roots.push(tasks.run(runRoots, late));
    }
  }

  tasks.setContext({ listeners, store: base, addLateModules });
  const roots = [tasks.run(serveListeners, listeners), tasks.run(runRoots, registry)];

  /** The running tasks of code outside the store. */
  const outside = new Set<Task>();

  /** Runs a task for code outside the store, such as the HTTP client. The promise gives its result or its error. */
  async function runSaga<Result>(task: () => Step<Result>): Promise<Result> {
    // The error is returned as a value, because redux-saga writes thrown ones to the console, with any secrets in them.
    const running = tasks.run(function* runOutside(): Step<
      { result: Result } | { error: unknown }
    > {
      try {
        return { result: yield* task() };
      } catch (error) {
        return { error };
      }
    });
    outside.add(running);
    const outcome = await running.toPromise<{ result: Result } | { error: unknown }>();
    outside.delete(running);
    if (running.isCancelled()) {
      // The store has stopped, and so has everybody who could use a result.
      return new Promise(() => {});
    }
    if ('error' in outcome) {
      throw outcome.error;
    }
    return outcome.result;
  }

  /**
   * Calls the listener after each change of the state. Many actions merely start a task, and every component on the screen
   * would look at the store after them, too.
   */
  function subscribe(listener: () => void) {
    // Another listener may have dispatched an action, so that this one has been told of the latest state before its turn.
    let told = base.getState();
    return base.subscribe(() => {
      const state = base.getState();
      if (state !== told) {
        told = state;
        listener();
      }
    });
  }

  const store = { ...base, subscribe, runSaga };
  /** Ends all tasks and their timers. */
  const stop = () => [...roots, ...outside].forEach((task) => task.cancel());
  return { store, persistor: persist(store, persisted, storage), stop };
}

export type AppStore = ReturnType<typeof buildStore>['store'];
