import { useEffect, type ReactNode } from 'react';
import { View, type ModalProps } from 'react-native';

/** A window of the phone that tests run on comes at once, and tells so. */
export function NativeModal({ visible, onShow, ...props }: ModalProps & { children?: ReactNode }) {
  useEffect(() => {
    if (visible) {
      onShow?.({} as Parameters<typeof onShow>[0]);
    }
    // eslint-disable-next-line react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- told once each time
  }, [visible]);
  return visible ? <View {...props} /> : null;
}

export const LAYER_MOVE = { duration: 0, useNativeDriver: false };

export const FIRST_REST = 0;

export const afterRemoval = (next: () => void) => next();
