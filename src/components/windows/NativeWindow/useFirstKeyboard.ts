import { useEffect } from 'react';

import { callKeyboard } from '#/platform/callKeyboard';
import { os } from '#/platform/os';

import { useFirstRest } from './useFirstRest';

/** For a window whose input has the focus from the start: Android shows no keyboard before the window has it, too. */
export function useFirstKeyboard() {
  const isOpening = useFirstRest();
  useEffect(() => {
    if (!isOpening && os() === 'android') {
      callKeyboard();
    }
  }, [isOpening]);
}
