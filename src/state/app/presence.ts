import type { LifecycleState } from '#/platform/lifecycle';
import { navigationRef } from '#/routing/navigate';

let lastState: LifecycleState | undefined;

/** Stores the lifecycle state that the phone has just reported, and returns the one before. */
export function notePresence(state?: LifecycleState): LifecycleState | undefined {
  const before = lastState;
  lastState = state;
  return before;
}

/** Whether the app is in the background. Tasks that were running may still go on for a while. */
export const isAway = () =>
  lastState !== undefined && lastState !== 'active' && lastState !== 'inactive';

/** Whether the notice that the platform can't be reached is open. */
export const isAtNetworkNotice = () => navigationRef.current?.getCurrentRoute()?.name === 'Network';
