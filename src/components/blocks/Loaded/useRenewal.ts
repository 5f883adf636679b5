import { useEffect, useEffectEvent } from 'react';

import type { ScreenLoad } from '#/state/framework';

/**
 * Loads data again when they are shown anew, and leaves the last ones on the screen meanwhile. Other investors may have lent
 * and traded since the last visit, and the platform may have verified a passport.
 */
export function useRenewal({ state, isFetching, renew }: ScreenLoad) {
  const begin = useEffectEvent(() => {
    if (state === 'loaded' && !isFetching) {
      renew();
    }
  });
  useEffect(() => begin(), []);
}
