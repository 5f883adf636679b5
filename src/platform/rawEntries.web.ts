import type { RawEntries } from './splitEntries';

type Sealed = { iv: Uint8Array<ArrayBuffer>; text: ArrayBuffer };

/**
 * Browsers have no keychain, so the texts are kept encrypted in IndexedDB. Scripts can use the key, but can't read it.
 */
export const rawEntries: RawEntries = {
  async read(name) {
    const { database, key } = await open();
    const sealed = await inStore<Sealed | undefined>(database, (store) => store.get(name));
    if (!sealed) {
      return null;
    }
    const text = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, key, sealed.text);
    return new TextDecoder().decode(text);
  },
  async write(name, text) {
    const { database, key } = await open();
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const bytes = new TextEncoder().encode(text);
    const sealed = { iv, text: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, bytes) };
    await inStore(database, (store) => store.put(sealed, name));
  },
  async remove(name) {
    const { database } = await open();
    await inStore(database, (store) => store.delete(name));
  },
};

/** Runs a task while nothing else uses the entry. The lock is needed because another tab could be writing it. */
export function holdEntry<T>(name: string, task: () => Promise<T>): Promise<T> {
  return navigator.locks.request(`entry ${name}`, task) as Promise<T>;
}

const ENTRIES = 'entries';
const KEYS = 'keys';

let opened: ReturnType<typeof openWithKey> | undefined;

const open = () => (opened ??= openWithKey());

async function openWithKey(): Promise<{ database: IDBDatabase; key: CryptoKey }> {
  const database = await new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('secure', 1);
    request.addEventListener('upgradeneeded', () => {
      request.result.createObjectStore(ENTRIES);
      request.result.createObjectStore(KEYS);
    });
    request.addEventListener('success', () => resolve(request.result));
    request.addEventListener('error', () => reject(request.error));
  });
  return { database, key: await sharedKey(database) };
}

/** Reads the key, or stores a new one, in a single transaction: otherwise two tabs could each make their own key. */
async function sharedKey(database: IDBDatabase): Promise<CryptoKey> {
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  return new Promise((resolve, reject) => {
    const transaction = database.transaction(KEYS, 'readwrite');
    const keys = transaction.objectStore(KEYS);
    const found: IDBRequest<CryptoKey | undefined> = keys.get('key');
    found.addEventListener('success', () => found.result ?? keys.put(fresh, 'key'));
    transaction.addEventListener('complete', () => resolve(found.result ?? fresh));
    transaction.addEventListener('abort', () => reject(transaction.error));
  });
}

function inStore<T>(
  database: IDBDatabase,
  act: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const transaction = database.transaction(ENTRIES, 'readwrite');
    const request = act(transaction.objectStore(ENTRIES));
    transaction.addEventListener('complete', () => resolve(request.result));
    transaction.addEventListener('abort', () => reject(transaction.error));
  });
}
