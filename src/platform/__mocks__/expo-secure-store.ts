type Options = { keychainService?: string };

/** The phone's keychain in tests. Jest uses this file in place of the package by itself. */
const kept = new Map<string, string>();

let isSpoilt = false;

export const AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY = 1;

/** Like Android, keeps the entries of each service apart. Early versions of the package used the name alone. */
const placeOf = (name: string, { keychainService = 'usual' }: Options) =>
  `${keychainService}-${name}`;

function ensureKey({ keychainService }: Options) {
  if (isSpoilt && !keychainService) {
    throw new Error('Keystore operation failed');
  }
}

export async function getItemAsync(name: string, options: Options = {}) {
  const place = kept.has(placeOf(name, options)) ? placeOf(name, options) : name;
  if (place === name && options.keychainService) {
    // The package takes an early entry for one of this service. It lacks the key for it then, and deletes it.
    kept.delete(name);
  }
  if (kept.has(place)) {
    ensureKey(options);
  }
  return kept.get(place) ?? null;
}

export async function setItemAsync(name: string, text: string, options: Options = {}) {
  ensureKey(options);
  kept.set(placeOf(name, options), text);
  kept.delete(name);
}

export async function deleteItemAsync(name: string, options: Options = {}) {
  kept.delete(placeOf(name, options));
  kept.delete(name);
}

/** Stores an entry as early versions of the package did on Android. */
export const keepEarlyEntry = (name: string, text: string) => kept.set(name, text);

/** Does what a faulty update of Android has done: the usual key neither decrypts nor encrypts any more. */
export const spoilUsualKey = () => {
  isSpoilt = true;
};

export function emptyKeychain() {
  kept.clear();
  isSpoilt = false;
}
