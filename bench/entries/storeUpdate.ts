import { combineReducers, legacy_createStore as createStore, type UnknownAction } from 'redux';

import { buildStore } from '#/state/framework/buildStore';
import { collectionApiHandler } from '#/state/framework/loading/collectionApiHandler';
import { listApiHandler } from '#/state/framework/loading/listApiHandler';
import { simpleApiHandler } from '#/state/framework/loading/simpleApiHandler';
import { assembleDuck } from '#/state/framework/store/assembleDuck';
import { ofAccount } from '#/state/framework/store/registerDucks';
import { persistedRecords } from '#/state/persistedRecords';

import { middleRound } from '../tools/benchmark';

const ROUNDS = 101;
const UPDATES_PER_MODULE = 15;

/** The names of as many state modules as the app may grow to. Each module gets two records. */
const PREFIXES = Array.from({ length: 150 }, (_, index) => `module${index}`);

const noAnswer = async () => undefined;

const modules = PREFIXES.map((prefix, index) => {
  const resource = simpleApiHandler(prefix, 'resource', noAnswer);
  const rows =
    index % 2 === 0
      ? listApiHandler(prefix, 'rows', noAnswer)
      : collectionApiHandler(prefix, 'ROWS', noAnswer, { stateKey: 'rows' });
  return { prefix, resource, duck: assembleDuck(prefix, [resource, rows]) };
});

function startOurs() {
  const registry = modules.map(({ prefix, duck }) => [prefix, ofAccount(duck)] as const);
  const storage = { readEntry: async () => null, writeEntry: async () => undefined };
  const { store, persistor } = buildStore(Object.fromEntries(registry), persistedRecords, storage);
  const updates = modules.map(({ resource }) => resource.update({ fetching: true }));
  return { store, updates, restored: persistor.restored };
}

const plainReducer =
  (type: string) =>
  (record: object = {}, action: UnknownAction) =>
    action.type === type ? { ...record, ...(action.value as object) } : record;

function startPlain() {
  const slices = PREFIXES.map((prefix) => {
    const reducers = ['resource', 'rows'].map(
      (field) => [field, plainReducer(`${prefix}/${field}`)] as const,
    );
    return [prefix, combineReducers(Object.fromEntries(reducers))] as const;
  });
  const store = createStore(combineReducers(Object.fromEntries(slices)));
  const updates = PREFIXES.map((prefix) => ({
    type: `${prefix}/resource`,
    value: { fetching: true },
  }));
  return { store, updates };
}

type Side = { store: { dispatch(action: UnknownAction): unknown }; updates: UnknownAction[] };

function timeOf({ store, updates }: Side): number {
  const start = performance.now();
  for (let count = 0; count < UPDATES_PER_MODULE; count += 1) {
    for (const update of updates) {
      store.dispatch(update);
    }
  }
  return performance.now() - start;
}

globalThis.measure = async () => {
  const { restored, ...ours } = startOurs();
  const plain = startPlain();
  await restored;
  return middleRound(ROUNDS, async () => ({ ours: timeOf(ours), baseline: timeOf(plain) }));
};
