import { useEffect, useEffectEvent } from 'react';

import type { SetRefreshControl } from './TabContainer';

/** Lets the investor pull a tab down to load its data again; outside a page of tabs it does nothing. */
export function useTabRefresh(
  setRefreshControl: SetRefreshControl | undefined,
  refreshing: boolean,
  refresh: () => void,
) {
  const onRefresh = useEffectEvent(refresh);
  useEffect(
    () => setRefreshControl?.({ refreshing, onRefresh: () => onRefresh() }),
    [setRefreshControl, refreshing],
  );
}
