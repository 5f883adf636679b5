import { useContext, useEffect, useLayoutEffect, useState, type ReactNode } from 'react';

import { KeeperContext, type Keeper } from '#/utils/KeeperContext';

type WindowKeeper = Keeper & {
  endAll: () => void;
  /** Called when the window's content is drawn; the returned function, when it is taken away as a whole. */
  enter: () => () => void;
};

/** What is kept in a window inside another one is kept by that one as well, since the inner one goes when it hides. */
function buildKeeper(around?: Keeper): WindowKeeper {
  const ends = new Map<string, () => void>();
  let isDrawn = false;
  const end = (key: string) => {
    ends.get(key)?.();
    ends.delete(key);
  };
  return {
    keep: (key, begin) => {
      if (!ends.has(key)) {
        ends.set(key, around ? around.keep(key, begin) : begin());
      }
      return () => {
        if (isDrawn) {
          end(key);
        }
      };
    },
    endAll: () => [...ends.keys()].forEach(end),
    enter: () => {
      isDrawn = true;
      return () => {
        isDrawn = false;
      };
    },
  };
}

/** Keeps what a window's content began for as long as its owner holds the window open. */
export function useKeeper(isHeldOpen: boolean): WindowKeeper {
  const around = useContext(KeeperContext);
  const [keeper] = useState(() => buildKeeper(around));
  useEffect(() => {
    if (!isHeldOpen) {
      keeper.endAll();
    }
  }, [isHeldOpen, keeper]);
  useEffect(() => keeper.endAll, [keeper]);
  return keeper;
}

/** Around the window's content, which it learns of before anything in it does: React tells parents first. */
export function Kept({ keeper, children }: { keeper: WindowKeeper; children?: ReactNode }) {
  useLayoutEffect(() => keeper.enter(), [keeper]);
  return <KeeperContext value={keeper}>{children}</KeeperContext>;
}
