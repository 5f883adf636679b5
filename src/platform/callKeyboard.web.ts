/** Does nothing, because browsers open the keyboard by themselves. */
export function callKeyboard() {}
