/** The phone's keychain in tests. Jest uses this file in place of the package by itself. */
const kept = new Map<string, string>();

export const AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY = 1;

export const getItemAsync = async (name: string) => kept.get(name) ?? null;

export async function setItemAsync(name: string, text: string) {
  kept.set(name, text);
}

export async function deleteItemAsync(name: string) {
  kept.delete(name);
}

export const emptyKeychain = () => kept.clear();
