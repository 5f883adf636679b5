import { useState } from 'react';

import { useTimeout } from '../../utils/useTimeout';

const EXIT_TIME = 600;

/**
 * For the first field of a screen that follows the window for a code: the window is still on its way out, and would take
 * the focus back. The field gets it anew afterwards.
 */
export function useLateFocus() {
  const [isAlone, setAlone] = useState(false);
  useTimeout(() => setAlone(true), EXIT_TIME);
  // Fields take the focus by themselves only when they come.
  return { fieldKey: String(isAlone), autoFocus: isAlone };
}
