import { Linking } from 'react-native';

import { log } from '#/log';

/** Tells of the link that opened the app, once, and of those that reach it later; returns what ends that. */
export function watchLinks(tell: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => tell(url));
  Linking.getInitialURL().then(
    (address) => address && tell(address),
    (error: unknown) => log.warning("[links] The app's launch can't be read", error),
  );
  return () => subscription.remove();
}
