export { Modal as NativeModal } from 'react-native';

/** How a layer moves inside a native window: by the phone itself, however busy the app is. */
export const LAYER_MOVE = { duration: 250, useNativeDriver: true };

/** How long a window that has just opened takes no touches: the second of two quick taps was meant for what opened it. */
export const FIRST_REST = 350;

/** How long iOS slides a window out that was taken off the screen while open: no event tells its end. */
const REMOVAL_TIME = 600;

/** Goes on once a window that was taken off the screen while open is out of the way. */
export const afterRemoval = (next: () => void) => void setTimeout(next, REMOVAL_TIME);
