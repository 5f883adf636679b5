export { Modal as NativeModal } from 'react-native';

export const LAYER_MOVE = { duration: 250, useNativeDriver: false };

export const FIRST_REST = 350;

/** Calls `next` at once, because a window that is unmounted in the browser disappears immediately. */
export const afterRemoval = (next: () => void) => next();
