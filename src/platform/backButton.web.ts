/** Browsers have no such button. */
export const holdBackButton = () => () => {};
