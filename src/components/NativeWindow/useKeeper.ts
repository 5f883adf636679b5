import { useEffect, useState } from 'react';

import type { Keeper } from '../../utils/KeeperContext';

function buildKeeper(): Keeper & { end: () => void } {
  const ends = new Map<string, () => void>();
  return {
    keep: (key, begin) => {
      if (!ends.has(key)) {
        ends.set(key, begin());
      }
    },
    end: () => {
      ends.forEach((end) => end());
      ends.clear();
    },
  };
}

/** Keeps what a window's content began for as long as its owner holds the window open. */
export function useKeeper(isHeldOpen: boolean): Keeper {
  const [keeper] = useState(buildKeeper);
  useEffect(() => (isHeldOpen ? keeper.end : undefined), [isHeldOpen, keeper]);
  return keeper;
}
