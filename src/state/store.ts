import { readEntry, writeEntry } from '#/platform/secureEntries';

import { buildStore, type AppStore } from './framework/buildStore';
import { persistedRecords } from './persistedRecords';
import { registry } from './registry';

export const { store, persistor } = buildStore(registry, persistedRecords, {
  readEntry,
  writeEntry,
});

declare global {
  /** For work that begins outside screens and tasks: tokens for requests, links, network events. */
  // eslint-disable-next-line no-var
  var store: AppStore | undefined;
}

globalThis.store = store;
