import type { Store, UnknownAction } from 'redux';

import { log } from '#/log';
import { equals } from '#/utils/equals';
import { overlay } from '#/utils/overlay';

import { createType } from './createType';
import type { StoreState } from './types';

/** The storage of the persisted records: the phone's secure storage, or a stand-in for tests. */
export type EntryStorage = {
  readEntry(name: string): Promise<string | null>;
  writeEntry(name: string, text: string): Promise<void>;
};

type RecordReducer = (record: object | undefined, action: UnknownAction) => object;

/** A record that is still there after a restart of the app. It has an entry of its own in the storage. */
export type PersistedRecord = {
  /** The name of its entry. */
  readonly key: string;
  /**
   * True if a change leaves all other values as they are stored, even if they could not be read at the start. Otherwise,
   * the changed record replaces the stored one.
   */
  readonly isJoined?: boolean;
  reducer(record: object | undefined, action: UnknownAction): object;
};

/** The persisted records by their keys in the state: the one under `secure` lies at `state.secure`. */
export type PersistedRecords = Readonly<Record<string, PersistedRecord>>;

export type Persistor = {
  /** Settles once all records have been read from the storage. Nobody may read or change them before. */
  readonly restored: Promise<void>;
  /** Settles once all changes so far are stored. */
  flush(): Promise<void>;
};

/**
 * Steps that convert entries which older versions of the app have stored: the first one turns data of version 1 into
 * version 2, and so on. When you add a step, also add entries of the new version to `persistedRecords.test.ts`.
 */
const UPGRADES: readonly ((data: object) => object)[] = [];

/** The version number of the entries that this app writes. */
export const STORED_VERSION = UPGRADES.length + 1;

const RESTORE = createType('persistence', 'RESTORE');

type RestoreAction = { type: string; records: Readonly<Record<string, object>> };

export const persistedReducer =
  (field: string, { reducer }: PersistedRecord): RecordReducer =>
  (record, action) => {
    const current = reducer(record, action);
    const stored = action.type === RESTORE && (action as RestoreAction).records[field];
    return stored ? { ...current, ...stored } : current;
  };

/** Returns undefined for an entry that can't be read, and an empty record without one. */
async function readRecord(storage: EntryStorage, key: string): Promise<object | undefined> {
  try {
    const text = await storage.readEntry(key);
    const entry = JSON.parse(text ?? 'null') as { version?: number; data?: object | null } | null;
    return typeof entry?.data === 'object' && entry.data !== null
      ? UPGRADES.slice((entry.version ?? 1) - 1).reduce(
          (data, upgrade) => upgrade(data),
          entry.data,
        )
      : {};
  } catch (error) {
    log.error(`[Store::persistence] the entry "${key}" can't be read`, error);
    return undefined;
  }
}

/** Reads the records from the storage, then writes each of them whenever it changes. */
export function persist(
  store: Store<StoreState>,
  persisted: PersistedRecords,
  storage: EntryStorage,
): Persistor {
  const known = new Map<string, unknown>();
  /** The fields whose entries could not be read, and have not been overwritten since. */
  const unread = new Set<string>();
  const writes = new Set<Promise<void>>();

  async function write(key: string, data: unknown) {
    try {
      await storage.writeEntry(key, JSON.stringify({ version: STORED_VERSION, data }));
    } catch (error) {
      log.error(`[Store::persistence] the entry "${key}" can't be written`, error);
    }
  }

  async function save(field: string, { key, isJoined }: PersistedRecord) {
    // If the storage takes a write, it may also give what it refused at the start.
    const stored = isJoined && unread.has(field) ? await readRecord(storage, key) : undefined;
    unread.delete(field);
    if (stored) {
      const joined = overlay(stored, store.getState()[field] as object);
      store.dispatch({ type: RESTORE, records: { [field]: joined } });
    }
    await write(key, store.getState()[field]);
  }

  function writeChanges() {
    const state = store.getState();
    for (const [field, record] of Object.entries(persisted)) {
      // The start signs out whoever seems to have no tokens. If they only could not be read, they have to stay.
      const isSame = unread.has(field) ? equals : Object.is;
      if (!isSame(known.get(field), state[field])) {
        known.set(field, state[field]);
        const writing = save(field, record).finally(() => writes.delete(writing));
        writes.add(writing);
      }
    }
  }

  async function restore() {
    const stored = await Promise.all(
      Object.entries(persisted).map(
        async ([field, { key }]) => [field, await readRecord(storage, key)] as const,
      ),
    );
    store.dispatch({ type: RESTORE, records: Object.fromEntries(stored) });
    for (const [field, record] of stored) {
      known.set(field, store.getState()[field]);
      if (!record) {
        unread.add(field);
      }
    }
    store.subscribe(writeChanges);
  }

  return {
    restored: restore(),
    flush: async () => {
      await Promise.all(writes);
    },
  };
}
