/** Phones need no role for a window, and a name on the view around its texts would keep screen readers from the texts. */
export const describeDialog = (_name?: string) => ({});
