import { Linking } from 'react-native';

import { log } from '#/log';

import { showAlert } from './alert';

/** Tells the investor that nothing has opened. The address isn't named, because there may be a token in it. */
export const tellUnopened = () => void showAlert({ title: 'Не удалось открыть ссылку' });

/**
 * Only these kinds of address are opened. Others can make other apps act, and it isn't certain who wrote the address.
 */
const HARMLESS = /^(https?:\/\/|mailto:|tel:)/i;

/** These kinds of address run a script or read a file. */
const HARMFUL = /^\s*(javascript|vbscript|data|file|content|blob):/i;

function open(address: string, isAllowed: boolean) {
  if (!isAllowed) {
    log.warning('[links] An address of this kind is not opened');
    tellUnopened();
    return;
  }
  Linking.openURL(address).catch(() => {
    log.warning('[links] An address could not be opened');
    tellUnopened();
  });
}

/** Opens an address that comes from outside in the browser, the mail program or the dialler. */
export const openAddress = (address: string) => open(address, HARMLESS.test(address));

/**
 * Opens a link that the platform has given for a payment. It may belong to the app of any bank, so the system decides what
 * opens it.
 */
export const openPaymentLink = (link: string) => open(link, !HARMFUL.test(link));

/** Opens an address in another app. Returns false if there is none for it, or if that fails. */
export async function tryToOpenLink(url: string): Promise<boolean> {
  try {
    // An iPhone throws an error where Android answers "no".
    if (!(await Linking.canOpenURL(url))) {
      return false;
    }
    await Linking.openURL(url);
    return true;
  } catch {
    return false;
  }
}
