import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
  type SecureStoreOptions,
} from 'expo-secure-store';

import { os } from './os';
import { withSpare } from './spareEntries';
import type { RawEntries } from './splitEntries';

const openKeychain = (options: SecureStoreOptions, prefix = ''): RawEntries => ({
  read: (name) => getItemAsync(prefix + name, options),
  write: (name, text) => setItemAsync(prefix + name, text, options),
  remove: (name) => deleteItemAsync(prefix + name, options),
});

/** Makes entries readable while the phone is locked, because the system may then start the app in the background. */
const OPTIONS = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

const usual = openKeychain(OPTIONS);

/**
 * Android encrypts the entries of each `keychainService` with a key of its own. A system update has once spoilt the keys
 * of all apps on some phones, and the package only replaces a key that Android itself calls invalid.
 *
 * The names differ, too. Early versions of the package stored entries without their service. If the same name is read with
 * another service, the package takes such an entry for one that has lost its key, and deletes it.
 */
const spare = openKeychain({ ...OPTIONS, keychainService: 'spare' }, 'spare.');

const withSecondKey = withSpare(usual, spare);

const keychain = () => (os() === 'android' ? withSecondKey : usual);

export const rawEntries: RawEntries = {
  read: (name) => keychain().read(name),
  write: (name, text) => keychain().write(name, text),
  remove: (name) => keychain().remove(name),
};

/** Runs a task while nothing else uses the entry. A phone runs the app only once, so it needs no lock. */
export function holdEntry<T>(_name: string, task: () => Promise<T>): Promise<T> {
  return task();
}
