// A tour opens by itself, and must lie neither over nor under a window that wants an answer. So it waits for a calm
// moment: no window is open, and the last one closed a while ago, since another often follows at once.

/** Milliseconds without any window after which the app counts as calm. */
const CALM_TIME = 500;

const windows = new Set<object>();
const listeners = new Set<() => void>();

let isCalm = true;
let timer: ReturnType<typeof setTimeout> | undefined;

function setCalm(flag: boolean) {
  clearTimeout(timer);
  if (flag !== isCalm) {
    isCalm = flag;
    listeners.forEach((tell) => tell());
  }
}

/** Must be called when a window opens, and the returned function when it closes. */
export function disturb() {
  const disturber = {};
  windows.add(disturber);
  setCalm(false);
  return () => {
    windows.delete(disturber);
    if (windows.size === 0) {
      timer = setTimeout(() => setCalm(true), CALM_TIME);
    }
  };
}

export function watchCalm(tell: () => void) {
  listeners.add(tell);
  return () => void listeners.delete(tell);
}

export const getCalm = () => isCalm;
