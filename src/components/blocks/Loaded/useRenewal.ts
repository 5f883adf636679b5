import { useEffect, useEffectEvent } from 'react';

import type { ScreenLoad } from '#/state/framework';

/** Loads data again when they are shown anew: other investors have lent and traded since the last visit. */
export function useRenewal({ state, isFetching, reload }: ScreenLoad) {
  const renew = useEffectEvent(() => {
    if (state === 'loaded' && !isFetching) {
      reload();
    }
  });
  useEffect(() => renew(), []);
}
