import { useContext, useLayoutEffect, useSyncExternalStore } from 'react';

import { disturb, getCalm, watchCalm } from './calm';
import { LayerHostContext } from './layers';

/** Whether something that nobody has asked for may open over the component's screen, or in the window around it. */
export function useCalm(): boolean {
  const isInWindow = useContext(LayerHostContext) !== undefined;
  const isCalm = useSyncExternalStore(watchCalm, getCalm);
  return isInWindow || isCalm;
}

export function useDisturbance(isSeen: boolean) {
  useLayoutEffect(() => (isSeen ? disturb() : undefined), [isSeen]);
}
