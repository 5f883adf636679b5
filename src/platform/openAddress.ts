import { Linking } from 'react-native';

import { log } from '#/log';

/** Other kinds of address can make other apps act, and whoever wrote this one isn't known for sure. */
const HARMLESS = /^(https?:\/\/|mailto:|tel:)/i;

/** Hands an address that comes from outside to the browser, the mail program or the dialler. */
export function openAddress(address: string) {
  if (!HARMLESS.test(address)) {
    log.warning('[links] An address of this kind is not opened');
    return;
  }
  Linking.openURL(address).catch(() => log.warning('[links] An address could not be opened'));
}
