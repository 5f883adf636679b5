export type LocalFile = { uri: string; name: string; type: string };

export async function formFile({ uri, name, type }: LocalFile): Promise<Blob> {
  const content = await fetch(uri);
  return new File([await content.blob()], name, { type });
}
