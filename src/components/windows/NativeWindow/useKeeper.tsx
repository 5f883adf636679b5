import { useContext, useEffect, useLayoutEffect, useState, type ReactNode } from 'react';

import { KeeperContext, type Keeper } from '#/utils/KeeperContext';

type WindowKeeper = Keeper & {
  endAll: () => void;
  /** Called when the window's content is mounted, and the returned function when all of it is unmounted. */
  enter: () => () => void;
};

/**
 * Builds the keeper of a window. What an inner window keeps is also kept by the window around it, which unmounts the
 * inner one when it hides.
 */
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

/** Keeps what the content of a window has begun, such as a filled-in form, until the window's owner closes it. */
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

/**
 * Wraps the content of a window. React unmounts a parent before its children, so the keeper already knows that the
 * whole window is hiding when the content tells it to end something.
 */
export function Kept({ keeper, children }: { keeper: WindowKeeper; children?: ReactNode }) {
  useLayoutEffect(() => keeper.enter(), [keeper]);
  return <KeeperContext value={keeper}>{children}</KeeperContext>;
}
