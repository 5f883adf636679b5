import { Linking } from 'react-native';

import { getToken } from '#/api/client/token';
import { log } from '#/log';
import { tellUnopened } from '#/platform/openAddress';
import { currentPlace } from '#/routing/navigate';
import { completeAddress, isOwnAddress, withAccessToken } from '#/utils/platformAddress';

/** The addresses that wait for a new access token, or for the phone. */
const opening = new Set<string>();

/**
 * Opens an address outside the app: in the browser, the dialler or a mail program. The access token is added to an
 * address of the platform's API, because the browser isn't signed in. On a bad connection, that takes seconds. Further
 * presses don't open the address again then, and nothing opens over another screen that the investor has gone on to.
 */
export function exportDocument(url: string | null | undefined) {
  if (!url || opening.has(url)) {
    return;
  }
  const place = currentPlace();
  const isThere = () => currentPlace() === place;
  opening.add(url);
  open(url, isThere)
    .catch(() => {
      // The error's text may repeat the address with the token in it.
      log.warning('[exportDocument] an address could not be opened');
      if (isThere()) {
        tellUnopened();
      }
    })
    .finally(() => opening.delete(url));
}

async function open(url: string, isAwaited: () => boolean) {
  const complete = completeAddress(url);
  const isForToken = url.includes('/api/') && isOwnAddress(url);
  const address = isForToken ? withAccessToken(complete, await getToken()) : complete;
  if (isAwaited()) {
    await Linking.openURL(address);
  }
}
