/* eslint-disable react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps, react/use-memo, react/set-state-in-effect -- the caller says what begins a countdown anew */
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';

import { useOptionalInterval } from './useInterval';

/**
 * The whole seconds left of a countdown. A change of a watched value restarts it, and the same render already shows the
 * full time. It doesn't depend on the phone's clock, which may be set back meanwhile.
 */
export function useTickTimer(seconds: number, watched: readonly unknown[] = []): number {
  const start = useMemo(() => performance.now(), [seconds, ...watched]);
  const [now, setNow] = useState(start);
  // The last tick may belong to an earlier countdown, and so lie before the start of this one.
  const passed = Math.max(now - start, 0);
  const left = Math.max(Math.trunc(seconds - passed / 1000), 0);
  useOptionalInterval(() => setNow(performance.now()), left > 0, 125);
  return left;
}

/**
 * The whole seconds left of a countdown, and a function that restarts it. A change of a watched value restarts it, too.
 * The very first render shows the full time only with `startRunning`, and 0 otherwise. It goes by the phone's clock: the
 * other one may stand still while the phone sleeps.
 */
export function useTickTimerV2(
  seconds: number,
  startRunning: boolean,
  watched: readonly unknown[] = [],
): readonly [left: number, restart: () => void] {
  const [left, setLeft] = useState(startRunning ? seconds : 0);
  const counted = useRef(0);

  const restart = useCallback(() => {
    counted.current = Date.now();
    setLeft(seconds);
  }, [seconds]);
  useLayoutEffect(restart, [restart, ...watched]);

  // The phone stops timers while the investor is in another app, so one tick may stand for many seconds. The first tick
  // after a restart may come early, but still counts as a second.
  const tick = () => {
    const now = Date.now();
    const passed = Math.max(Math.round((now - counted.current) / 1000), 1);
    counted.current = now;
    setLeft((value) => Math.max(value - passed, 0));
  };
  useOptionalInterval(tick, left > 0, 1000);

  return [left, restart];
}
