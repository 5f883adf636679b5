export { Modal as NativeModal } from 'react-native';

export const LAYER_MOVE = { duration: 250, useNativeDriver: false };

export const FIRST_REST = 350;

/** In the browser a window that is taken off the page is gone at once. */
export const afterRemoval = (next: () => void) => next();
