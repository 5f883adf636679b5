import { Linking } from 'react-native';

import { log } from '#/log';

/**
 * Calls `tell` with the link that opened the app, if any, and with each link that is opened later. Returns a function
 * that stops this.
 */
export function watchLinks(tell: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => tell(url));
  Linking.getInitialURL().then(
    (address) => address && tell(address),
    (error: unknown) => log.warning("[links] The app's launch can't be read", error),
  );
  return () => subscription.remove();
}
