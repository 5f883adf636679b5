/** Whether the phone can move a view by itself, however busy the app is. */
export const HAS_NATIVE_DRIVER = true;
