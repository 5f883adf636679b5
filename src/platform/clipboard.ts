import { log } from '#/log';

/** Copies a text and returns whether that worked. The text itself is never logged, since it may be private. */
export async function copyText(text: string): Promise<boolean> {
  try {
    // The package is loaded here, so that the app's start doesn't wait for it.
    const { setStringAsync } = require('expo-clipboard') as typeof import('expo-clipboard');
    return await setStringAsync(text);
  } catch (error) {
    log.error('Can not copy to clipboard', error);
    return false;
  }
}
