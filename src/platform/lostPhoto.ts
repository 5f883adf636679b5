import { Directory, File, Paths } from 'expo-file-system';
import { getPendingResultAsync } from 'expo-image-picker';

import { log } from '#/log';

import { PICTURES_FOLDER } from './pickerCache';

/**
 * Returns the photo that was taken since this time, although nobody got it: Android may end the app while its camera is
 * open, to have enough memory for that. `since` is in milliseconds of the Unix epoch.
 */
export async function findLostPhoto(since: number): Promise<string | undefined> {
  try {
    // If only the app's window was gone, the picker has the photo, and puts it into the folder now. If the whole app was
    // gone, the picker knows nothing, but the camera has written the photo into the same folder.
    await getPendingResultAsync();
    const folder = new Directory(Paths.cache, PICTURES_FOLDER);
    const isNew = (entry: File | Directory): entry is File =>
      // The file is empty if the investor has left the camera without a photo.
      entry instanceof File && entry.size > 0 && Number(entry.modificationTime) >= since;
    const photos = folder.exists ? folder.list().filter(isNew) : [];
    const timeOf = ({ modificationTime }: File) => Number(modificationTime);
    return photos.sort((one, other) => timeOf(one) - timeOf(other)).at(-1)?.uri;
  } catch {
    // The error is left out, because it may name the investor's file.
    log.error("[files] the photo of a passport can't be restored");
    return undefined;
  }
}
