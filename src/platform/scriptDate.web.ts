/** Always null, because a web page isn't installed by an update that has a date. */
export const scriptDate = (): Date | null => null;
