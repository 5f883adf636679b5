/** Does nothing, because browsers can't give haptic feedback. */
export const playHaptic: (haptic: string) => void = () => {};
