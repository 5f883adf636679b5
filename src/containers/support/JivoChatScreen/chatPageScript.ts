import { WIDGET_ENTRY } from '#/state/jivo';
import { COLOR_PRIMARY } from '#/theme';

/** Milliseconds between two reports of what the widget has stored. */
const REPORT_PERIOD = 1000;

/** Milliseconds between two looks at what the widget has changed. */
const WATCH_PERIOD = 150;

/** Milliseconds that the keyboard takes to open, before the last messages can be scrolled into sight. */
const KEYBOARD_TIME = 250;

/** Milliseconds after which a widget that hasn't appeared counts as failed. */
const PATIENCE = 30_000;

/**
 * The script of the chat page. It knows the widget by `{{$jivo_id}}` and the investor by `{{$account}}`, which are filled
 * in later.
 */
export const chatPageScript = (widgetAddress: string) => `(() => {
const contact = {{$account}};
const chatWindow = () => document.querySelector('[class^="mobileContainer_"]');

const show = (id) => {
  for (const notice of document.querySelectorAll('.notice')) notice.hidden = notice.id !== id;
};

const entryNames = () => Object.keys(localStorage).filter((name) => name.startsWith('${WIDGET_ENTRY}'));

const read = (name) => {
  try {
    return JSON.parse(localStorage.getItem(name));
  } catch {
    // The app could only give JSON back to the page, so anything else is left out.
  }
};

const report = () => postToApp('jivo_state', Object.fromEntries(entryNames().map((name) => [name, read(name)])));

const clientId = () => read('${WIDGET_ENTRY}{{$jivo_id}}_client')?.client_id;

let isInitialized = false;
// The web view may report the end of loading twice. A second call would undo what the widget has stored since the first.
window.initialize = (state) => {
  if (isInitialized) return;
  isInitialized = true;
  // The phone keeps one storage for all accounts, so what the last investor's widget has left there is removed first.
  for (const name of entryNames()) {
    if (!(name in state)) localStorage.removeItem(name);
  }
  for (const [name, value] of Object.entries(state)) {
    localStorage.setItem(name, JSON.stringify(value));
  }
  setInterval(report, ${REPORT_PERIOD});
  // The service gives this id to an investor who writes for the first time. Without it the conversation can't be found
  // again, so the app learns it at once: the investor may leave before the next report.
  let known = clientId();
  setInterval(() => {
    if (clientId() === known) return;
    known = clientId();
    report();
  }, ${WATCH_PERIOD});
  loadJivo();
};

let script;
let waiting;
window.loadJivo = () => {
  show('loading');
  const fail = () => {
    clearTimeout(waiting);
    show('failure');
  };
  script?.remove();
  script = document.createElement('script');
  script.async = true;
  script.src = '${widgetAddress}/widget/{{$jivo_id}}';
  script.onerror = fail;
  document.head.append(script);
  waiting = setTimeout(fail, ${PATIENCE});
};
document.querySelector('.retry').addEventListener('click', loadJivo);

let isLoaded = false;
window.jivo_onLoadCallback = () => {
  clearTimeout(waiting);
  show();
  if (isLoaded) return;
  isLoaded = true;
  if (contact) asSafe(() => jivo_api.setContactInfo(contact))();
  asSafe(() => jivo_api.setWidgetColor('${COLOR_PRIMARY}'))();
  jivo_api.open();
  // Without the chat window, the screen would be empty. So one that the investor closes opens again.
  setInterval(() => {
    if (!chatWindow()) setTimeout(() => jivo_api.open());
  }, ${WATCH_PERIOD});
};

const isScrolled = (element) =>
  element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY);

document.addEventListener('focusin', ({ target }) => {
  if (!target.matches('input, textarea, [contenteditable]')) return;
  setTimeout(() => {
    const messages = [...(chatWindow()?.querySelectorAll('*') ?? [])].find(
      (element) => element !== target && isScrolled(element),
    );
    messages?.scrollTo(0, messages.scrollHeight);
  }, ${KEYBOARD_TIME});
});

addEventListener('DOMContentLoaded', () => postToApp('ready'));
})();`;
