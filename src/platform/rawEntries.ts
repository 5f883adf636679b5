import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';

import type { RawEntries } from './splitEntries';

/** The system may start the app in the background while the phone is locked: its entries must be readable then. */
const OPTIONS = { keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const rawEntries: RawEntries = {
  read: (name) => getItemAsync(name, OPTIONS),
  write: (name, text) => setItemAsync(name, text, OPTIONS),
  remove: (name) => deleteItemAsync(name, OPTIONS),
};

/** Runs a task while nobody else touches the entry. A phone runs the app once, so there is nobody else. */
export function holdEntry<T>(_name: string, task: () => Promise<T>): Promise<T> {
  return task();
}
