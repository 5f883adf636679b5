import { Linking } from 'react-native';

import { getToken } from '#/api/client/token';
import { log } from '#/log';
import { tellUnopened } from '#/platform/openAddress';
import { completeAddress, isOwnAddress, withAccessToken } from '#/utils/platformAddress';

/** The addresses that wait for a new access token, or for the phone. */
const opening = new Set<string>();

/**
 * Opens an address outside the app: in the browser, the dialler or a mail program. The access token is added to an
 * address of the platform's API, because the browser isn't signed in. While an address is being opened, which takes
 * seconds on a bad connection, further presses don't open it again.
 */
export function exportDocument(url: string | null | undefined) {
  if (url && !opening.has(url)) {
    opening.add(url);
    open(url)
      .catch(() => {
        // The error's text may repeat the address with the token in it.
        log.warning('[exportDocument] an address could not be opened');
        tellUnopened();
      })
      .finally(() => opening.delete(url));
  }
}

async function open(url: string) {
  const address = completeAddress(url);
  const isForToken = url.includes('/api/') && isOwnAddress(url);
  await Linking.openURL(isForToken ? withAccessToken(address, await getToken()) : address);
}
