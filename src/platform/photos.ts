import { File, Paths } from 'expo-file-system';
import { Album, Asset, getPermissionsAsync, requestPermissionsAsync } from 'expo-media-library';

import { os } from './os';
import type { SavedPicture } from './photosTypes';

/** On Android the app only asks to add pictures. iPhones let it use albums only if it may also see the photos. */
const isWriteOnly = () => os() === 'android';

/** Whether the app may save pictures. If the investor hasn't decided yet, the phone asks them. */
export async function askPhotosPermission(): Promise<boolean> {
  const { granted } = await getPermissionsAsync(isWriteOnly());
  return granted || (await requestPermissionsAsync(isWriteOnly())).granted;
}

/** Downloads a picture and adds it to an album, which is created if there is none. */
export async function savePicture({ address, fileName, album }: SavedPicture): Promise<void> {
  const target = new File(Paths.document, fileName);
  // Without `idempotent`, the second save under the same name would fail.
  const { uri } = await File.downloadFileAsync(address, target, { idempotent: true });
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
