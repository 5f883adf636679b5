import {
  applyMiddleware,
  combineReducers,
  legacy_createStore as createStore,
  type Reducer,
  type Store,
} from 'redux';
import createSagaMiddleware from 'redux-saga';
import { fork } from 'redux-saga/effects';

import { RESET_ACCOUNT } from './accountReset';
import { safely, serveListeners, type ListenerTable } from './listeners';
import { persist, persistedReducer, type EntryStorage, type PersistedRecords } from './persistence';
import { getReducers, getSagas, type DuckRegistry } from './registerDucks';
import type { Step, StoreState } from './types';

/** A module's state that belongs to the account begins anew with the next one. */
function accountReducer(reducer: Reducer): Reducer {
  return (slice, action) => reducer(action.type === RESET_ACCOUNT ? undefined : slice, action);
}

function buildReducer(registry: DuckRegistry, persisted: PersistedRecords) {
  const accountPrefixes = new Set(
    Object.values(registry).flatMap(({ PREFIX, belongsTo }) =>
      PREFIX && belongsTo === 'account' ? [PREFIX] : [],
    ),
  );
  const records = Object.entries(persisted).map(([field, record]) => [
    field,
    persistedReducer(field, record),
  ]);
  const slices = Object.entries(getReducers(registry)).map(([prefix, reducer]) => [
    prefix,
    accountPrefixes.has(prefix) ? accountReducer(reducer) : reducer,
  ]);
  return combineReducers(Object.fromEntries([...records, ...slices])) as Reducer<StoreState>;
}

/**
 * The store over its state modules, with their tasks running and the persisted records being restored from `storage`.
 */
export function buildStore(
  registry: DuckRegistry,
  persisted: PersistedRecords,
  storage: EntryStorage,
) {
  const listeners: ListenerTable = new Map();
  const tasks = createSagaMiddleware<{ listeners?: ListenerTable; store?: Store }>();
  const base = createStore(buildReducer(registry, persisted), applyMiddleware(tasks));
  tasks.setContext({ listeners, store: base });

  const root = tasks.run(function* runListenersAndRoots() {
    yield fork(serveListeners, listeners);
    for (const rootSaga of getSagas(registry)) {
      yield fork(safely, 'root task', rootSaga);
    }
  });

  /** Starts a task from outside any action; the promise gives its result. */
  const runSaga = <Result>(task: () => Step<Result>): Promise<Result> =>
    tasks.run(task).toPromise();

  const store = { ...base, runSaga };
  /** Ends every task, with its timers. */
  const stop = () => root.cancel();
  return { store, persistor: persist(store, persisted, storage), stop };
}

export type AppStore = ReturnType<typeof buildStore>['store'];
