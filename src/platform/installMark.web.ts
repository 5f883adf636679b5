/** False, because a browser deletes everything that the app has stored at once. */
export const isFirstRun = (): boolean => false;
