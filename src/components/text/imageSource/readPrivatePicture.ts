import { getToken } from '#/api/client/token';
import { inTime } from '#/utils/inTime';

import { buildImageSourceWithAccessToken, getUri } from './imageSource';

/** Milliseconds in which the whole picture must have come. */
const TIME_LIMIT = 60_000;

/**
 * Loads a picture that only the signed-in investor may see, and returns it as an address that holds the picture itself.
 * If an image control loaded it, phones would keep it on the disk, where it outlives the sign-out.
 */
export async function readPrivatePicture(address: string): Promise<string> {
  // An old token may have expired, so each load asks for the current one.
  const readable = getUri(buildImageSourceWithAccessToken(await getToken(), address)) ?? '';
  if (readable.startsWith('data:')) {
    return readable;
  }
  return inTime({ timeout: TIME_LIMIT, fail: (message) => new Error(message) }, async (signal) => {
    const answer = await fetch(readable, { signal });
    if (!answer.ok) {
      throw new Error(`The picture was refused with status code ${answer.status}`);
    }
    const bytes = Array.from(new Uint8Array(await answer.arrayBuffer()));
    const content = btoa(bytes.map((byte) => String.fromCharCode(byte)).join(''));
    return `data:${answer.headers.get('content-type') ?? 'image/png'};base64,${content}`;
  });
}
