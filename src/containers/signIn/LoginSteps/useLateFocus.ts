import { useCallback, useRef, useState } from 'react';

import { useTimeout } from '#/utils/useTimeout';

const EXIT_TIME = 600;

/**
 * Gives the focus to the first field of a screen that follows the window for a code. The closing window would take the
 * focus back, so the field gets it a moment later, unless the investor has chosen a field by then.
 */
export function useLateFocus() {
  const [isAlone, setAlone] = useState(false);
  const isTaken = useRef(false);
  useTimeout(() => setAlone(!isTaken.current), EXIT_TIME);
  const onFocus = useCallback(() => {
    isTaken.current = true;
  }, []);
  // `autoFocus` only works when a field appears, so the new key makes the field appear again.
  return { fieldKey: String(isAlone), autoFocus: isAlone, onFocus };
}
