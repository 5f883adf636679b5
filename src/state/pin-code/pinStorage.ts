import { log } from '#/log';
import { deleteEntry, readEntry, writeEntry } from '#/platform/secureEntries';

/** After so many wrong entries only a sign-in helps. */
export const MAX_PIN_ATTEMPTS = 5;

export type PinRecord = {
  /** Empty while none is set. */
  code: string;
  /** Wrong entries since the last right one. */
  failures: number;
  /** There may be a PIN, but the phone doesn't give it away. */
  isUnreadable?: boolean;
};

export const NO_PIN: PinRecord = { code: '', failures: 0 };

const pinEntry = (accountId: number) => `tq.secure.${accountId}.pin-code`;
const failuresEntry = (accountId: number) => `tq.secure.${accountId}.pin-code-failures`;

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

/** A new PIN has not been entered wrongly yet. */
export async function writePin(accountId: number, values: { code: string }) {
  await writeEntry(pinEntry(accountId), JSON.stringify(values));
  await writePinFailures(accountId, 0);
}

export const writePinFailures = (accountId: number, failures: number) =>
  writeEntry(failuresEntry(accountId), String(failures));

/** Gives an account without a PIN that of another account of the same person. */
export async function sharePin(fromId: number, toId: number) {
  if ((await readEntry(pinEntry(toId))) === null) {
    const text = await readEntry(pinEntry(fromId));
    if (text) {
      await writeEntry(pinEntry(toId), text);
    }
  }
}
