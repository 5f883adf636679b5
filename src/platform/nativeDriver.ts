/** Whether the phone itself can move what is animated, however busy the app is. */
export const HAS_NATIVE_DRIVER = true;
