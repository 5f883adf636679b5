import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { NativeWindow, type WindowOpenState } from '../NativeWindow/NativeWindow';
import { useSharedDisturbance } from '../NativeWindow/useCalm';

import { Sheet } from './Sheet';

export type ModalProps = {
  isOpen?: WindowOpenState;
  /** Called when the investor wants to close the window. It closes when its owner then changes `isOpen`. */
  onClose?: () => void;
  title?: string;
  /** Tells screen readers what a window without a `title` is for. */
  accessibilityLabel?: string;
  /** Makes the side margins narrower. */
  wide?: boolean;
  small?: boolean;
  contentStyles?: StyleProp<ViewStyle>;
  /** For windows that follow one another: nothing flashes between them, and a hidden one keeps its state. */
  isShared?: boolean;
  /** Points below the field with the focus that stay above the keyboard, such as the total of an order. */
  keptBelowField?: number;
  children?: ReactNode;
};

/** A sheet that slides up from the bottom over a dimmed screen. */
export function Modal({ isOpen, onClose, accessibilityLabel, isShared, ...sheet }: ModalProps) {
  const name = accessibilityLabel || sheet.title;
  useSharedDisturbance(isOpen, isShared);
  return (
    <NativeWindow
      isOpen={isOpen}
      name={name}
      isShared={isShared}
      animation="slide"
      onRequestClose={() => onClose?.()}
    >
      <Sheet {...sheet} name={name} onClose={onClose} />
    </NativeWindow>
  );
}
