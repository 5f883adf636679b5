import { File } from 'expo-file-system';

/** A file on the phone, as its pickers describe it. */
export type LocalFile = { uri: string; name: string; type: string };

/**
 * What a form takes for the file: phones refuse a bare `uri`, and can't make a blob of bytes. The file is
 * read before the request begins: one that is gone would else pass for a lost connection.
 */
export async function formFile({ uri, name, type }: LocalFile): Promise<Blob> {
  const bytes = new Uint8Array(await new File(uri).arrayBuffer());
  return { name, type, bytes: async () => bytes } as unknown as Blob;
}
