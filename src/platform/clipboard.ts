import { log } from '#/log';

/** Gives whether the phone took the text, which stays out of the log. */
export async function copyText(text: string): Promise<boolean> {
  try {
    // Required here: at the start nobody copies anything.
    const { setStringAsync } = require('expo-clipboard') as typeof import('expo-clipboard');
    return await setStringAsync(text);
  } catch (error) {
    log.error('Can not copy to clipboard', error);
    return false;
  }
}
