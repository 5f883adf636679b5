import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';

import * as listeners from './framework/store/listeners';
import * as records from './framework/store/objectHandler';
import * as persisted from './framework/store/persistedHandler';
import type { Duck, Selector, StoreState } from './framework/store/types';

const root = join(__dirname, '../..');

/** A record or a listener of a handler. The stack of `made` tells which line has made the handler. */
type Part = { made: Error; isInStore(state: StoreState): boolean };

const parts: Part[] = [];
const heard = new Set<unknown>();

function noteRecord<Read extends Selector<unknown>>(selector: Read): Read {
  parts.push({ made: new Error(), isInStore: (state) => selector(state) !== undefined });
  return selector;
}

// Every handler is made by means of these: the first three read its record, and `onEvery` makes its listeners.
const { selectRecord, objectHandler } = records;
const { persistedHandler } = persisted;
const { onEvery, listen } = listeners;
jest.spyOn(records, 'selectRecord').mockImplementation((...names) => {
  return noteRecord(selectRecord(...names));
});
jest.spyOn(records, 'objectHandler').mockImplementation((...options) => {
  const handler = objectHandler(...options);
  noteRecord(handler.selector);
  return handler;
});
jest.spyOn(persisted, 'persistedHandler').mockImplementation((...options) => {
  const handler = persistedHandler(...options);
  noteRecord(handler.selector);
  return handler;
});
jest.spyOn(listeners, 'onEvery').mockImplementation((type, task) => {
  const listener = onEvery(type, task);
  parts.push({ made: new Error(), isInStore: () => heard.has(listener) });
  return listener;
});
jest.spyOn(listeners, 'listen').mockImplementation((...given: readonly listeners.Listener[]) => {
  given.forEach((listener) => heard.add(listener));
  return listen(...given);
});

// The showcase is a state module, too, but registered only while it is open.
jest.mock('#/platform/showcase', () => ({ isShowcaseOpen: () => true }));

/** Where a handler was made, with the line that names it: "src/state/docs/index.ts:16 export const docsHandler = …". */
function placeOf({ made }: Part) {
  const [, file = '', line] = /Object\.<anonymous> \((.+?):(\d+)/.exec(made.stack ?? '') ?? [];
  const text = readFileSync(file, 'utf8').split('\n')[Number(line) - 1];
  return `${relative(root, file)}:${line} ${text}`;
}

// All files are evaluated here, after the lines above, and not within a test, because that may take long.
const modules = readdirSync(__dirname, { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.tsx?$/.test(file) && !file.includes('.test.'))
  .map((file) => ({ file, duck: require(join(__dirname, file)) as Duck }));
const { buildStore } = require('./framework/buildStore') as typeof import('./framework/buildStore');
const { registry } = require('./registry') as typeof import('./registry');
const { investorRegistry } = require('./investorRegistry') as typeof import('./investorRegistry');
const { persistedRecords } = require('./persistedRecords') as typeof import('./persistedRecords');
const registered = { ...registry, ...investorRegistry };

it('every state module is in one of the two registries', () => {
  const roots = new Set(Object.values(registered).map(({ rootSaga }) => rootSaga));
  const missing = modules.filter(({ duck: { rootSaga } }) => rootSaga && !roots.has(rootSaga));
  expect(missing.map(({ file }) => `src/state/${file}`)).toEqual([]);
});

it("every handler is in its module's assembleDuck, or in persistedRecords", () => {
  const storage = { readEntry: async () => null, writeEntry: async () => {} };
  const { store, stop } = buildStore(registered, persistedRecords, storage);
  const missing = parts.filter(({ isInStore }) => !isInStore(store.getState()));
  stop();
  expect(parts.length).toBeGreaterThan(500);
  expect([...new Set(missing.map(placeOf))]).toEqual([]);
});
