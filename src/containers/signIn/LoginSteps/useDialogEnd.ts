import { useEffect } from 'react';

/**
 * Ends the request for a code when its screen is left. If the code were still on its way, the window for it would
 * otherwise open over the next screen.
 */
export function useDialogEnd(endDialog: () => void) {
  useEffect(() => () => endDialog(), [endDialog]);
}
