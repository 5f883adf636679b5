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

const openKeychain = (options: SecureStoreOptions): RawEntries => ({
  read: (name) => getItemAsync(name, options),
  write: (name, text) => setItemAsync(name, text, options),
  remove: (name) => deleteItemAsync(name, options),
});

/** Makes entries readable while the phone is locked, because the system may then start the app in the background. */
const OPTIONS = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

const usual = openKeychain(OPTIONS);

/**
 * Android encrypts the entries of each `keychainService` with a key of its own. A system update has once spoilt the keys
 * of all apps on some phones, and the package only replaces a key that Android itself calls invalid.
 */
const withSecondKey = withSpare(usual, openKeychain({ ...OPTIONS, keychainService: 'spare' }));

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
