import { Asset } from 'expo-asset';

export async function readShippedText(file: number): Promise<string> {
  const answer = await fetch(Asset.fromModule(file).uri);
  if (!answer.ok) {
    throw new Error(`A file of the app is missing: ${answer.url}`);
  }
  return answer.text();
}
