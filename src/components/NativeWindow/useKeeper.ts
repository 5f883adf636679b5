import { useContext, useEffect, useState } from 'react';

import { KeeperContext, type Keeper } from '../../utils/KeeperContext';

function buildKeeper(): Keeper {
  const ends = new Map<string, () => void>();
  return {
    keep: (key, begin) => {
      if (!ends.has(key)) {
        ends.set(key, begin());
      }
    },
    end: (key) => {
      ends.get(key)?.();
      ends.delete(key);
    },
  };
}

/** Keeps by another keeper, and knows what of it is its own. */
function buildPart(whole: Keeper) {
  const keys = new Set<string>();
  return {
    keep: (key: string, begin: () => () => void) => {
      keys.add(key);
      whole.keep(key, begin);
    },
    end: whole.end,
    endAll: () => {
      keys.forEach(whole.end);
      keys.clear();
    },
  };
}

/** Keeps what a window's content began for as long as its owner holds the window open. */
export function useKeeper(isHeldOpen: boolean): Keeper {
  // A window inside another one goes when that one hides: what it kept must wait there.
  const around = useContext(KeeperContext);
  const [keeper] = useState(() => buildPart(around ?? buildKeeper()));
  useEffect(() => {
    if (!isHeldOpen) {
      keeper.endAll();
    }
  }, [isHeldOpen, keeper]);
  useEffect(() => (around ? undefined : keeper.endAll), [around, keeper]);
  return keeper;
}
