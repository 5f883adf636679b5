import { File } from 'expo-file-system';

/** A file on the phone, as the phone's pickers for files and photos describe it. */
export type LocalFile = { uri: string; name: string; type: string };

/**
 * Turns a file into what a form accepts on phones, where it takes no bare `uri` and no blob can be made of bytes. The
 * file is read before the request begins, because a missing file would otherwise look like a lost connection.
 */
export async function formFile({ uri, name, type }: LocalFile): Promise<Blob> {
  const bytes = new Uint8Array(await new File(uri).arrayBuffer());
  return { name, type, bytes: async () => bytes } as unknown as Blob;
}
