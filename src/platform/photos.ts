import { File, Paths } from 'expo-file-system';
import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';

import { os } from './os';
import type { SavedPicture } from './photosTypes';
import { deleteCopy } from './pickerCache';

/** On Android the app only asks to add pictures. iPhones let it use albums only if it may also see the photos. */
const isWriteOnly = () => os() === 'android';

/** Whether the app may save pictures. If the investor hasn't decided yet, the phone asks them. */
export async function askPhotosPermission(): Promise<boolean> {
  const { granted } = await getPermissionsAsync(isWriteOnly());
  return granted || (await requestPermissionsAsync(isWriteOnly())).granted;
}

async function addToPhotos(uri: string, album: string) {
  if (os() === 'android') {
    // This also adds to an album that exists. Android hides albums from apps that may not read photos.
    await Album.create(album, [uri]);
    return;
  }
  const { accessPrivileges } = await getPermissionsAsync();
  if (accessPrivileges === 'limited') {
    // The investor lets the app see chosen photos only, and then it can't use albums.
    await Asset.create(uri);
    return;
  }
  const known = await Album.get(album);
  await (known ? Asset.create(uri, known) : Album.create(album, [uri]));
}

/** Downloads a picture and adds it to an album, which is created if there is none. The app itself keeps no copy. */
export async function savePicture({ address, fileName, album }: SavedPicture): Promise<void> {
  const copy = new File(Paths.cache, fileName);
  try {
    // Without `idempotent`, this would fail if the app was ended during an earlier save.
    await File.downloadFileAsync(address, copy, { idempotent: true });
    await addToPhotos(copy.uri, album);
  } finally {
    deleteCopy(copy.uri);
  }
}
