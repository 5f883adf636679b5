import { useEffect } from 'react';

import { useDataRef } from '#/utils/useDataRef';

import type { SetRefreshControl } from './TabContainer';

/** Lets the investor pull a tab down to load its data again; outside a page of tabs it does nothing. */
export function useTabRefresh(
  setRefreshControl: SetRefreshControl | undefined,
  refreshing: boolean,
  refresh: () => void,
) {
  const latest = useDataRef(refresh);
  useEffect(
    () => setRefreshControl?.({ refreshing, onRefresh: () => latest.current() }),
    [latest, setRefreshControl, refreshing],
  );
}
