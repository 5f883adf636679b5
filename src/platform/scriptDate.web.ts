/** A page comes without an update. */
export const scriptDate = (): Date | null => null;
