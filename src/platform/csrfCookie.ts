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

/**
 * Reads the stored copy of a cookie. Without one, the phone has to forget the cookie itself, so that the platform sets a
 * new one: it refuses forms that come with the cookie, but not with its copy. That would include every sign-in.
 */
async function restoreCopy(name: string): Promise<void> {
  const stored = await readEntry(entryName(name)).catch((error: unknown) => {
    log.warning(`The copy of the cookie ${name} could not be read`, error);
    return null;
  });
  // An answer may have set a newer value while the stored one was being read.
  if (stored && !copies.has(name)) {
    copies.set(name, stored);
  }
  if (!copies.has(name)) {
    // An old copy that only can't be read now would be sent with the new cookie after the next start.
    await writeEntry(entryName(name), '');
  }
  if (!copies.has(name)) {
    await forgetCookies();
  }
}

/** One for each cookie, because several requests may be sent at once. */
const restorations = new Map<string, Promise<void>>();

function restoreOnce(name: string): Promise<void> {
  const restoration =
    restorations.get(name) ??
    restoreCopy(name).catch((error: unknown) => {
      log.warning(`The cookie ${name} could not be forgotten`, error);
      restorations.delete(name);
    });
  restorations.set(name, restoration);
  return restoration;
}

export async function readCookie(name: string): Promise<string | undefined> {
  if (!copies.has(name)) {
    await restoreOnce(name);
  }
  return copies.get(name) || undefined;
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
