import { Directory, File, Paths } from 'expo-file-system';

import { log } from '#/log';

import { os } from './os';

export const PICTURES_FOLDER = 'ImagePicker';

/** The folders in the app's cache into which the pickers copy pictures and documents. */
const FOLDERS = [PICTURES_FOLDER, 'DocumentPicker'];

/**
 * Where Android keeps photos and videos that were taken inside the support's chat: the app's own folder outside its cache.
 * It has the name of the folder around the documents, which is the app's id.
 */
const chatFolder = () =>
  new Directory('file:///sdcard/Android/data', Paths.document.parentDirectory.name, 'files');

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

const nameOf = (uri: string) => uri.split('/').at(-1);

/** Deletes everything that pickers and the support's chat have left on the phone, except for the copies in `kept`. */
export function deleteAllCopies(kept: readonly string[]) {
  const folders = FOLDERS.map((name) => new Directory(Paths.cache, name));
  if (kept.length === 0) {
    folders.forEach(remove);
  } else {
    const names = new Set(kept.map(nameOf));
    folders
      .flatMap((folder) => (folder.exists ? folder.list() : []))
      .filter(({ name }) => !names.has(name))
      .forEach(remove);
  }
  if (os() === 'android') {
    remove(chatFolder());
  }
}
