import { sleep } from '#/utils/sleep';

import { holdEntry, rawEntries } from './rawEntries';
import { splitEntries, type RawEntries } from './splitEntries';

/** Milliseconds to wait before a failed read is repeated. */
const PAUSES = [100, 400];

/** Repeats a failed read, because Android's keystore sometimes fails for a moment. */
const patiently =
  (read: RawEntries['read']): RawEntries['read'] =>
  async (name) => {
    for (const pause of PAUSES) {
      try {
        return await read(name);
      } catch {
        await sleep(pause);
      }
    }
    return read(name);
  };

/**
 * Keeps secret texts under their names, also after the app has ended. Calls for the same entry run one after another,
 * and a failed one rejects for its own caller only.
 */
export function secureEntries(raw: RawEntries) {
  const entries = splitEntries({ ...raw, read: patiently(raw.read) });
  const latest = new Map<string, Promise<unknown>>();

  function inTurn<T>(name: string, task: (storageName: string) => Promise<T>): Promise<T> {
    const storageName = name.replace(/[^A-Za-z0-9.\-_]/gu, '_');
    const before = latest.get(storageName) ?? Promise.resolve();
    const outcome = before.then(() => holdEntry(storageName, () => task(storageName)));
    latest.set(
      storageName,
      outcome.catch(() => undefined),
    );
    return outcome;
  }

  return {
    readEntry: (name: string) => inTurn(name, entries.read),
    writeEntry: (name: string, text: string) =>
      inTurn(name, (storageName) => entries.write(storageName, text)),
    deleteEntry: (name: string) => inTurn(name, entries.remove),
  };
}

export const { readEntry, writeEntry, deleteEntry } = secureEntries(rawEntries);

/** The name of an entry that belongs to one account. */
export const buildSecureStoreKey = (name: string, accountId: number) =>
  `tq.secure.${accountId}.${name}`;

/** Whether an entry holds this text; false if the entry can't be read. */
export const hasEntry = async (name: string, text: string): Promise<boolean> =>
  (await readEntry(name).catch(() => null)) === text;
