import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Does nothing, because only the browser build listens to a computer's keyboard. */
export function useComputerKeys(_view: RefObject<View | null>, _onKey: (key: string) => void) {}
