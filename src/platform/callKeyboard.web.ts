/** Browsers bring it up by themselves. */
export function callKeyboard() {}
