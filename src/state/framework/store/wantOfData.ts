/** The errors of tasks that end for want of data. */
const endings = new WeakSet<Error>();

/** True if a task has only ended because data are missing. Whatever was to load them has logged the reason, if it is a fault. */
export const isWantOfData = (error: unknown) => error instanceof Error && endings.has(error);

/** Ends a task that can't go on without data. */
export function endForWantOfData(error: Error): never {
  endings.add(error);
  throw error;
}
