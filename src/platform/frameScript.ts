/**
 * Gives a page in a browser's frame what it would find in a phone's web view. The script runs in the page before all
 * others. Browsers refuse any storage to a frame without an origin, so the page gets a substitute that is lost when it
 * closes.
 */
export const FRAME_SCRIPT = `(() => {
  const tell = (message) => parent.postMessage(message, '*');
  window.ReactNativeWebView = { postMessage: (text) => tell({ text: String(text) }) };

  addEventListener('message', (event) => {
    if (event.source !== parent) return;
    // The page's own listeners hear the page's own messages only.
    event.stopImmediatePropagation();
    const script = document.createElement('script');
    script.textContent = event.data.script;
    document.documentElement.append(script);
    script.remove();
  }, true);

  addEventListener('click', (event) => {
    const link = event.target.closest('a[href]');
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    tell({ link: link.href });
  });

  const storage = {
    getItem(name) { return Object.hasOwn(this, name) ? this[name] : null; },
    setItem(name, value) { this[name] = String(value); },
    removeItem(name) { delete this[name]; },
    clear() { for (const name of Object.keys(this)) delete this[name]; },
    key(index) { return Object.keys(this)[index] ?? null; },
    get length() { return Object.keys(this).length; },
  };
  for (const name of ['localStorage', 'sessionStorage']) {
    Object.defineProperty(window, name, { value: Object.create(storage) });
  }
})();`;

/**
 * A message to the app from the script above. Its fields are unknown, because the page's own scripts may send anything.
 */
export type FrameMessage = { text?: unknown; link?: unknown };
