import { useEffect, type ReactNode } from 'react';
import { View, type ModalProps } from 'react-native';

/** In tests, a native window opens at once and reports so by calling `onShow`. */
export function NativeModal({ visible, onShow, ...props }: ModalProps & { children?: ReactNode }) {
  useEffect(() => {
    if (visible) {
      onShow?.({} as Parameters<typeof onShow>[0]);
    }
    // eslint-disable-next-line react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- once per opening
  }, [visible]);
  return visible ? <View {...props} /> : null;
}

export const LAYER_MOVE = { duration: 0, useNativeDriver: false };

export const FIRST_REST = 0;

export const afterRemoval = (next: () => void) => next();
