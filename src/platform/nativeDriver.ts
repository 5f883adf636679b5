/** Whether the phone can run an animation by itself, however busy the app is. */
export const HAS_NATIVE_DRIVER = true;
