import { useCallback, useRef, useState } from 'react';

import { useTimeout } from '#/utils/useTimeout';

const EXIT_TIME = 600;

/**
 * For the first field of a screen that follows the window for a code: the window is still on its way out, and would take
 * the focus back. The field gets it anew afterwards, unless the investor has gone to a field by then.
 */
export function useLateFocus() {
  const [isAlone, setAlone] = useState(false);
  const isTaken = useRef(false);
  useTimeout(() => setAlone(!isTaken.current), EXIT_TIME);
  const onFocus = useCallback(() => {
    isTaken.current = true;
  }, []);
  // Fields take the focus by themselves only when they come.
  return { fieldKey: String(isAlone), autoFocus: isAlone, onFocus };
}
