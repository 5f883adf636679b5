/** Properties for a button inside a field, so that a press on it leaves the focus in the field. Phones need none. */
export const KEEP_FOCUS = {};
