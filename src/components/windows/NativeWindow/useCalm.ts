import { useContext, useLayoutEffect, useSyncExternalStore } from 'react';

import { welcomeCalm, windowCalm, type Calm } from '#/utils/calm';

import { LayerHostContext } from './layers';

/** Says whether a tour may open over the component's screen or window now. */
export function useCalm(): boolean {
  const isInWindow = useContext(LayerHostContext) !== undefined;
  const hasNoWindow = useSyncExternalStore(windowCalm.watch, windowCalm.isCalm);
  const isWelcomed = useSyncExternalStore(welcomeCalm.watch, welcomeCalm.isCalm);
  return isInWindow || (hasNoWindow && isWelcomed);
}

/** Keeps what opens by itself waiting while the component's window is seen, or while another disturbance lasts. */
export function useDisturbance(isSeen: boolean, { disturb }: Calm = windowCalm) {
  useLayoutEffect(() => (isSeen ? disturb() : undefined), [isSeen, disturb]);
}

/** As `useDisturbance`, for a shared window. A tour's own hints are shared windows, too, so not all of these can disturb. */
export const useSharedDisturbance = (isOpen: boolean | null | undefined, isShared = false) =>
  useDisturbance(isShared && (isOpen === true || isOpen === null));
