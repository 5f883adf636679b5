import { getDocumentAsync } from 'expo-document-picker';
import {
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { Platform } from 'react-native';

import { os } from './os';

/**
 * A picture in the app's cache, into which the picker has copied it. Sizes are in pixels, and missing for a photo that the
 * picker had lost.
 */
export type PickedPicture = { uri: string; width?: number; height?: number };

/** A document in the app's cache; `type` is its MIME type, and `size` is in bytes. */
export type PickedDocument = { uri: string; type: string; name: string; size: number };

export type PictureSource = 'camera' | 'gallery';

/** The first Android version whose gallery can always be opened (Android 11). */
const FIRST_WITH_GALLERY = 30;

const hasGallery = () => Platform.OS !== 'android' || Platform.Version >= FIRST_WITH_GALLERY;

/** Asks the investor for the right to use the camera, unless they have already decided. */
export const askForCamera = async () => (await requestCameraPermissionsAsync()).granted;

/** Lets the investor take a photo or choose one. Returns nothing if they don't. */
export async function pickPicture(source: PictureSource): Promise<PickedPicture | undefined> {
  const launch = source === 'camera' || !hasGallery() ? launchCameraAsync : launchImageLibraryAsync;
  const { assets } = await launch({
    mediaTypes: ['images'],
    // With 1, Android hands over the file as it is, which may be of a format that the platform can't read (HEIC).
    quality: 0.9,
    // Otherwise an iPhone hands over files of a format that only Apple's devices can show.
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  const picture = assets?.[0];
  return picture?.uri
    ? { uri: picture.uri, width: picture.width, height: picture.height }
    : undefined;
}

export async function pickDocument(): Promise<PickedDocument | undefined> {
  const { assets } = await getDocumentAsync({ type: '*/*', base64: false });
  const document = assets?.[0];
  if (!document) {
    return undefined;
  }
  const { uri, mimeType, name, size } = document;
  return { uri, type: mimeType || 'application/octet-stream', name, size: size ?? 0 };
}

/** Whether a picker has failed because the investor doesn't let the app use the camera. Only Android fails so. */
export const isCameraRefused = (error: unknown) =>
  os() === 'android' && (error as { code?: unknown }).code === 'ERR_USER_REJECTED_PERMISSIONS';
