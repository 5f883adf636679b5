import { useLayoutEffect, useMemo, useState } from 'react';

import { os } from '#/platform/os';

import { hasCome, hasGone, remove, want, type Turn } from './turns';

/** Tells a native window when it may be seen, and is told when it came and went. */
export function useTurn(isWanted: boolean, isOfRoot: boolean) {
  const takesTurns = os() === 'ios';
  const [isVisible, setVisible] = useState(false);
  const turn = useMemo<Turn>(() => ({ isOfRoot, setVisible }), [isOfRoot]);
  const events = useMemo(
    () => ({ onCome: () => hasCome(turn), onGone: () => hasGone(turn) }),
    [turn],
  );

  useLayoutEffect(
    () => (takesTurns && isWanted ? want(turn) : undefined),
    [takesTurns, isWanted, turn],
  );

  // After the one above: by then the window is no longer wanted.
  useLayoutEffect(() => () => remove(turn), [turn]);

  return { ...events, isVisible: takesTurns ? isVisible : isWanted };
}
