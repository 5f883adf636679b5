/** Loads pictures into the browser's cache. React Native's own way would keep an element of each picture for ever. */
export function prefetchPictures(addresses: readonly string[]) {
  for (const address of addresses) {
    new Image().src = address;
  }
}
