/** A browser opens a link by loading the page anew, with the link as its address. */
export function watchLinks(tell: (address: string) => void): () => void {
  const { href, pathname, search } = window.location;
  if (pathname !== '/') {
    // The address is replaced, because tokens in it would stay visible and in the browser's history.
    const own = new URLSearchParams(search);
    [...own.keys()].filter((name) => name.endsWith('_token')).forEach((name) => own.delete(name));
    window.history.replaceState(null, '', `/?${own}`);
    tell(href);
  }
  return () => {};
}
