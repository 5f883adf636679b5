import { useEffect, useState, type RefObject } from 'react';
import type { TextInput } from 'react-native';

import { os } from '#/platform/os';
import { useOptionalTimeout, useTimeout } from '#/utils/useTimeout';

const SOON = 50;
/** Milliseconds until the opening window has come to rest. Before that, phones may ignore a call for the keyboard. */
const AT_REST = 800;

/** Opens the keyboard for an invisible field when the field appears, and whenever the returned function is called. */
export function useKeyboardCall(field: RefObject<TextInput | null>): () => void {
  const [calls, setCalls] = useState(0);
  const isIos = os() === 'ios';

  const focus = () => field.current?.focus();
  // On Android, the "back" button hides the keyboard, but the field keeps the focus. It has to lose the focus first, or
  // focusing it again wouldn't open the keyboard.
  const focusAnew = () => {
    field.current?.blur();
    focus();
  };

  useEffect(() => {
    if (isIos) {
      field.current?.focus();
    }
  }, [field, isIos]);
  useTimeout(focus, SOON);
  useOptionalTimeout(focusAnew, AT_REST, !isIos);
  useOptionalTimeout(focus, AT_REST, isIos && calls > 0, [calls]);

  return () => {
    if (isIos) {
      focus();
      setCalls(calls + 1);
    } else {
      focusAnew();
    }
  };
}
