import { readEntry, writeEntry } from '#/platform/secureEntries';

import { buildStore, type AppStore } from './framework/buildStore';
import { investorRegistry } from './investorRegistry';
import { persistedRecords } from './persistedRecords';
import { registry } from './registry';

export const { store, persistor } = buildStore(
  registry,
  persistedRecords,
  { readEntry, writeEntry },
  // The modules are evaluated when this is called.
  () => investorRegistry,
);

declare global {
  /** The app's store for code outside screens and tasks, such as the one that gives requests their access token. */
  // eslint-disable-next-line no-var
  var store: AppStore | undefined;
}

globalThis.store = store;
