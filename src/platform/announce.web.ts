/** Does nothing: screen readers in browsers read out new alerts and the names of windows by themselves. */
export const announce = (_text: string) => {};
