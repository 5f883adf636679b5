// What opens by itself, such as a tour or an offer, must lie neither over nor under a window that the investor uses. So it
// waits for a calm moment: no window is open, and the last one closed a while ago, since another often follows at once.

/** Milliseconds without any disturbance after which the app counts as calm. */
const CALM_TIME = 500;

function createCalm() {
  const disturbers = new Set<object>();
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

  return {
    /** Must be called when a disturbance begins, and the returned function when it ends. */
    disturb() {
      const disturber = {};
      disturbers.add(disturber);
      setCalm(false);
      return () => {
        disturbers.delete(disturber);
        if (disturbers.size === 0) {
          timer = setTimeout(() => setCalm(true), CALM_TIME);
        }
      };
    },
    watch(tell: () => void) {
      listeners.add(tell);
      return () => void listeners.delete(tell);
    },
    isCalm: () => isCalm,
  };
}

export type Calm = ReturnType<typeof createCalm>;

/** Disturbed by every open window, apart from a tour's own hints. */
export const windowCalm = createCalm();

/** Disturbed while the app may still ask an investor something who has just been let in. Only tours wait for its end. */
export const welcomeCalm = createCalm();
