import { useContext, useLayoutEffect, useSyncExternalStore } from 'react';

import { disturb, getCalm, watchCalm } from './calm';
import { LayerHostContext } from './layers';

/** Says whether something that opens by itself, such as a tour, may open over the component's screen or window now. */
export function useCalm(): boolean {
  const isInWindow = useContext(LayerHostContext) !== undefined;
  const isCalm = useSyncExternalStore(watchCalm, getCalm);
  return isInWindow || isCalm;
}

export function useDisturbance(isSeen: boolean) {
  useLayoutEffect(() => (isSeen ? disturb() : undefined), [isSeen]);
}

/** The same for a shared window. A tour's own hints are shared windows, too, so not all of these can disturb. */
export const useSharedDisturbance = (isOpen: boolean | null | undefined, isShared = false) =>
  useDisturbance(isShared && (isOpen === true || isOpen === null));
