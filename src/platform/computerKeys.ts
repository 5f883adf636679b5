import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Hears the keys of a computer's keyboard. On a phone, what they stand for is tapped on the screen. */
export function useComputerKeys(_view: RefObject<View | null>, _onKey: (key: string) => void) {}
