import { useEffect, useState, type RefObject } from 'react';
import type { TextInput } from 'react-native';

import { os } from '#/platform/os';
import { useOptionalTimeout, useTimeout } from '#/utils/useTimeout';

const SOON = 50;
/** By then the window has come to rest: before that, phones may pay no heed. */
const AT_REST = 800;

/** Brings up the keyboard for a field that nobody sees, when it comes and whenever the returned function is called. */
export function useKeyboardCall(field: RefObject<TextInput | null>): () => void {
  const [calls, setCalls] = useState(0);
  const isIos = os() === 'ios';

  const focus = () => field.current?.focus();
  // Android's way back sends the keyboard away and leaves the focus, which then brings up none.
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
