/** A page can't be felt. */
export const playHaptic: (haptic: string) => void = () => {};
