/** Seconds before each repetition of the loads that were lost. The last pause is also that of all later ones. */
const PAUSES = [5, 10, 20, 40, 60];

const tasks = new Set<() => void>();
let timer: ReturnType<typeof setTimeout>;
/** The index of the present pause. */
let current = 0;

function wait(index: number) {
  clearTimeout(timer);
  current = Math.min(index, PAUSES.length - 1);
  timer = setTimeout(() => {
    wait(current + 1);
    tasks.forEach((task) => task());
  }, PAUSES[current]! * 1000);
}

/**
 * Calls a task again and again, until the returned function is called. All tasks run at the same moments. Several parts of a
 * screen often lack the same data, and only the first one to ask for them then sends a request. The pauses begin anew with
 * each task: what always fails would otherwise make everything else wait for a minute.
 */
export function repeatWithOthers(task: () => void): () => void {
  // The first pause isn't begun anew, or it might never end while one thing after the other is lost.
  if (tasks.size === 0 || current > 0) {
    wait(0);
  }
  tasks.add(task);
  return () => {
    tasks.delete(task);
    if (tasks.size === 0) {
      clearTimeout(timer);
    }
  };
}
