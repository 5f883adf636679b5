import { useLayoutEffect, useMemo, useState } from 'react';

import { os } from '#/platform/os';
import { hasCome, hasGone, remove, want, type Turn } from '#/platform/turns';

/** Says when a native window may be seen. It must call `onCome` when it has opened, and `onGone` when it is gone. */
export function useTurn(isWanted: boolean, isOfRoot: boolean) {
  const takesTurns = os() === 'ios';
  const [isVisible, setVisible] = useState(false);
  const turn = useMemo<Turn>(
    () => ({ level: isOfRoot ? 'app' : 'screen', setVisible }),
    [isOfRoot],
  );
  const events = useMemo(
    () => ({ onCome: () => hasCome(turn), onGone: () => hasGone(turn) }),
    [turn],
  );

  useLayoutEffect(
    () => (takesTurns && isWanted ? want(turn) : undefined),
    [takesTurns, isWanted, turn],
  );

  // Must stand after the effect above, so that the window is no longer wanted when it is removed.
  useLayoutEffect(() => () => remove(turn), [turn]);

  return { ...events, isVisible: takesTurns ? isVisible : isWanted };
}
