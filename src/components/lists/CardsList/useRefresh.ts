import { useCallback, useState } from 'react';

/** Shows the refresh spinner after the investor has pulled the list down, until the load has ended. */
export function useRefresh(isFetching: boolean, fetchUpdate: () => void, ownRefresh?: () => void) {
  const [refreshing, setRefreshing] = useState(false);
  if (refreshing && !isFetching) {
    setRefreshing(false);
  }
  const onRefresh = useCallback(() => {
    fetchUpdate();
    setRefreshing(true);
    ownRefresh?.();
  }, [fetchUpdate, ownRefresh]);
  return { refreshing, onRefresh };
}
