import { Directory, File, Paths } from 'expo-file-system';

import { log } from '#/log';

/** The folders in the app's cache into which the pickers copy pictures and documents. */
const FOLDERS = ['ImagePicker', 'DocumentPicker'];

function remove(entry: File | Directory) {
  try {
    if (entry.exists) {
      entry.delete();
    }
  } catch {
    // The error is left out, because it may name the investor's file.
    log.error('[files] the copy of a chosen file could not be deleted');
  }
}

/** Deletes a file from the app's cache. Files anywhere else belong to the investor, and stay. */
export function deleteCopy(uri: string) {
  if (uri.startsWith(Paths.cache.uri) && !uri.includes('..')) {
    remove(new File(uri));
  }
}

/** Deletes everything that pickers have left in the cache. */
export const deleteAllCopies = () =>
  FOLDERS.forEach((folder) => remove(new Directory(Paths.cache, folder)));
