import { Linking } from 'react-native';

/** Tells of the link that opened the app, once, and of those that reach it later; returns what ends that. */
export function watchLinks(tell: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => tell(url));
  void Linking.getInitialURL().then((address) => {
    if (address) {
      tell(address);
    }
  });
  return () => subscription.remove();
}
