import { Asset } from 'expo-asset';
import { File } from 'expo-file-system';

/** Reads a text file that ships with the app. `file` is what `require` gives for it. */
export async function readShippedText(file: number): Promise<string> {
  const { localUri } = await Asset.fromModule(file).downloadAsync();
  return new File(localUri ?? '').text();
}
