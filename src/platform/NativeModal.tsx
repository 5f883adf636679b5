export { Modal as NativeModal } from 'react-native';

/** Animation options for what moves inside a native window. The phone runs the animation, however busy the app is. */
export const LAYER_MOVE = { duration: 250, useNativeDriver: true };

/**
 * How long a window ignores touches after it has opened, in milliseconds. The second of two quick taps was still meant
 * for the button that opened the window.
 */
export const FIRST_REST = 350;

/** How long iOS takes to slide out a window that was unmounted while open, in milliseconds. No event tells the end. */
const REMOVAL_TIME = 600;

/** Calls `next` once a window that was unmounted while open has left the screen. */
export const afterRemoval = (next: () => void) => void setTimeout(next, REMOVAL_TIME);
