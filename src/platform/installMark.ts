import { File, Paths } from 'expo-file-system';

import { log } from '#/log';

/**
 * Returns true once after each installation of the app. iPhones keep what is in the secure storage when the app is
 * deleted, but not the documents folder. So a file there tells whether this installation has run before.
 */
export function isFirstRun(): boolean {
  try {
    const mark = new File(Paths.document, 'installed');
    if (mark.exists) {
      return false;
    }
    mark.create();
    return true;
  } catch (error) {
    log.error("[files] this installation can't be marked", error);
    return false;
  }
}
