import { log } from '#/log';
import { buildSecureStoreKey, deleteEntry, readEntry, writeEntry } from '#/platform/secureEntries';

/** After this many wrong entries, the PIN is no longer accepted and the investor has to sign in again. */
export const MAX_PIN_ATTEMPTS = 5;

export type PinRecord = {
  /** Empty if no PIN is set. */
  code: string;
  /** The number of wrong entries since the last right one. */
  failures: number;
  /** True if the phone's storage can't be read. There may still be a PIN in it. */
  isUnreadable?: boolean;
};

export const NO_PIN: PinRecord = { code: '', failures: 0 };

const pinEntry = (accountId: number) => buildSecureStoreKey('pin-code', accountId);
const failuresEntry = (accountId: number) => buildSecureStoreKey('pin-code-failures', accountId);

export async function readPin(accountId: number): Promise<PinRecord> {
  const [text, failures] = await Promise.all([
    readEntry(pinEntry(accountId)),
    readEntry(failuresEntry(accountId)),
  ]);
  const stored = text ? (JSON.parse(text) as Partial<PinRecord> | null) : null;
  return { ...NO_PIN, ...stored, failures: Number(failures) };
}

export async function forgetPin(accountId: number) {
  try {
    await deleteEntry(pinEntry(accountId));
    await deleteEntry(failuresEntry(accountId));
  } catch (error) {
    log.debug('[PinCode] Failed to delete key from store', error);
  }
}

export const writePinFailures = (accountId: number, failures: number) =>
  writeEntry(failuresEntry(accountId), String(failures));

/** Stores a new PIN, and allows the full number of attempts for it. If this fails, the old PIN is still there. */
export async function writePin(accountId: number, values: { code: string }) {
  await writePinFailures(accountId, 0);
  await writeEntry(pinEntry(accountId), JSON.stringify(values));
}

/** Gives the PIN of one account to another account of the same investor, in place of its own. */
export async function sharePin(fromId: number, toId: number) {
  const { code } = await readPin(fromId);
  if (code) {
    await writePin(toId, { code });
  }
}
