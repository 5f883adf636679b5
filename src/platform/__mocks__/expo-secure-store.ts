type Options = { keychainService?: string };

/** The phone's keychain in tests. Jest uses this file in place of the package by itself. */
const kept = new Map<string, string>();

let isSpoilt = false;

export const AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY = 1;

/** Like Android, keeps the entries of each service apart. */
const placeOf = (name: string, { keychainService }: Options) =>
  keychainService ? `${keychainService}-${name}` : name;

function ensureKey({ keychainService }: Options) {
  if (isSpoilt && !keychainService) {
    throw new Error('Keystore operation failed');
  }
}

export async function getItemAsync(name: string, options: Options = {}) {
  const text = kept.get(placeOf(name, options)) ?? null;
  if (text !== null) {
    ensureKey(options);
  }
  return text;
}

export async function setItemAsync(name: string, text: string, options: Options = {}) {
  ensureKey(options);
  kept.set(placeOf(name, options), text);
}

export async function deleteItemAsync(name: string, options: Options = {}) {
  kept.delete(placeOf(name, options));
}

/** Does what a faulty update of Android has done: the usual key neither decrypts nor encrypts any more. */
export const spoilUsualKey = () => {
  isSpoilt = true;
};

export function emptyKeychain() {
  kept.clear();
  isSpoilt = false;
}
