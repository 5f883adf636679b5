import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';

import type { RawEntries } from './splitEntries';

/** Makes entries readable while the phone is locked, because the system may then start the app in the background. */
const OPTIONS = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const rawEntries: RawEntries = {
  read: (name) => getItemAsync(name, OPTIONS),
  write: (name, text) => setItemAsync(name, text, OPTIONS),
  remove: (name) => deleteItemAsync(name, OPTIONS),
};

/** Runs a task while nothing else uses the entry. A phone runs the app only once, so it needs no lock. */
export function holdEntry<T>(_name: string, task: () => Promise<T>): Promise<T> {
  return task();
}
