import { useEffect } from 'react';

/** Ends what a screen has begun when it is left: the window for a code still on its way would open over another screen. */
export function useDialogEnd(endDialog: () => void) {
  useEffect(() => () => endDialog(), [endDialog]);
}
