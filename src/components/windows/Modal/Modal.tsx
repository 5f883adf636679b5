import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { NativeWindow, type WindowOpenState } from '../NativeWindow/NativeWindow';

import { Sheet } from './Sheet';

export type ModalProps = {
  isOpen?: WindowOpenState;
  /** Called by every gesture that closes; only the owner really does it. */
  onClose?: () => void;
  title?: string;
  /** Leaves the content more width. */
  wide?: boolean;
  small?: boolean;
  contentStyles?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** A sheet that slides up from the bottom over a dimmed screen. */
export function Modal({ isOpen, onClose, ...sheet }: ModalProps) {
  return (
    <NativeWindow isOpen={isOpen} animation="slide" onRequestClose={() => onClose?.()}>
      <Sheet {...sheet} onClose={onClose} />
    </NativeWindow>
  );
}
