import { useEffect } from 'react';

import { callKeyboard } from '#/platform/callKeyboard';
import { os } from '#/platform/os';

import { useFirstRest } from './useFirstRest';

/**
 * Opens the keyboard for a window whose input has the focus from the start. Android doesn't do so by itself, because
 * the window gets the focus later than the input.
 */
export function useFirstKeyboard() {
  const isOpening = useFirstRest();
  useEffect(() => {
    if (!isOpening && os() === 'android') {
      callKeyboard();
    }
  }, [isOpening]);
}
