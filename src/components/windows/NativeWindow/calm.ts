// Nobody has asked for a tour: it must lie neither over nor under a window that wants an answer. So it shows only while
// there is none, and not at once after one, which another may follow.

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

/** Told of each window that opens; the returned function, when it closes. */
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
