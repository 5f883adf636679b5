/** Seconds before each repetition of the loads that haven't brought anything. The last pause is also that of all later ones. */
const PAUSES = [5, 10, 20, 40, 60];

const tasks = new Set<() => void>();
let timer: ReturnType<typeof setTimeout>;
let latest = 0;

function wait([pause = 0, ...later]: readonly number[]) {
  clearTimeout(timer);
  timer = setTimeout(() => {
    wait(later.length > 0 ? later : [pause]);
    tasks.forEach((task) => task());
  }, pause * 1000);
}

/**
 * Calls a task again and again, until the returned function is called. All tasks run at the same moments. Several parts of a
 * screen often lack the same data, and only the first one to ask for them then sends a request. The pauses begin anew with
 * each global reset (`cacheVersion`).
 */
export function repeatWithOthers(task: () => void, cacheVersion: number): () => void {
  if (tasks.size === 0 || cacheVersion !== latest) {
    latest = cacheVersion;
    wait(PAUSES);
  }
  tasks.add(task);
  return () => {
    tasks.delete(task);
    if (tasks.size === 0) {
      clearTimeout(timer);
    }
  };
}
