export { Modal as NativeModal } from 'react-native';

/** In the browser a window that is taken off the page is gone at once. */
export const afterRemoval = (next: () => void) => next();
