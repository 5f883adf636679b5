import { log } from '#/log';

import { forgetCookies } from './phoneCookies';
import { readEntry, writeEntry } from './secureEntries';

/**
 * Copies of the cookies that answers have set. They are needed because the phone stores and sends cookies by itself,
 * but lets nobody read them. Like the phone's own cookies, the copies outlive the app's run: they are also kept in the
 * secure storage.
 */
const copies = new Map<string, string>();

const entryName = (name: string) => `cookie.${name}`;

export async function readCookie(name: string): Promise<string | undefined> {
  if (!copies.has(name)) {
    const stored = await readEntry(entryName(name)).catch((error: unknown) => {
      log.warning(`The copy of the cookie ${name} could not be read`, error);
      return null;
    });
    // An answer may have set a newer value while the stored one was being read.
    if (!copies.has(name)) {
      copies.set(name, stored ?? '');
    }
  }
  return copies.get(name) || undefined;
}

/**
 * Makes sure that a cookie and its copy are the same again after the platform has refused what was sent as the copy. If
 * that is still the latest one, the phone forgets its cookies, and the platform sets a new one. Returns true if it is worth
 * sending the request again.
 */
export async function renewCookie(name: string, refused: string | undefined): Promise<boolean> {
  if ((copies.get(name) || undefined) === refused) {
    copies.set(name, '');
    await forgetCookies();
  }
  return true;
}

/** Copies a cookie from an answer's headers, where several cookies come joined by commas. */
export function keepCookie(name: string, headers: Headers) {
  const setting = new RegExp(`(?:^|,\\s*)${name}="?([^;,"]*)`).exec(
    headers.get('set-cookie') ?? '',
  );
  const value = setting?.[1];
  if (value !== undefined && value !== copies.get(name)) {
    copies.set(name, value);
    writeEntry(entryName(name), value).catch((error: unknown) => {
      log.warning(`The copy of the cookie ${name} could not be stored`, error);
    });
  }
}
