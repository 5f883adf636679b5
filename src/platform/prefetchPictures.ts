import { Image } from 'react-native';

/** Loads pictures into the phone's cache. One that can't be loaded is left out. */
export function prefetchPictures(addresses: readonly string[]) {
  for (const address of addresses) {
    Image.prefetch(address).catch(() => {});
  }
}
