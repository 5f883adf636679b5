/** For a button inside a field: pressing it leaves the focus where it is. Phones do so by themselves. */
export const KEEP_FOCUS = {};
