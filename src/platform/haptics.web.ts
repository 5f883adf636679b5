/** A page can't be felt. */
export function playHaptic() {}
