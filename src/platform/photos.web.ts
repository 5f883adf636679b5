import type { SavedPicture } from './photosTypes';

export const askPhotosPermission = async (): Promise<boolean> => true;

/** The browser offers the picture as a file, because it has no albums. */
export async function savePicture({ address, fileName }: SavedPicture): Promise<void> {
  const answer = await fetch(address);
  if (!answer.ok) {
    throw new Error(`The picture can't be downloaded: status ${answer.status}`);
  }
  const link = document.createElement('a');
  link.href = URL.createObjectURL(await answer.blob());
  link.download = fileName;
  link.click();
  // The browser still reads the address after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 10_000);
}
