import { navigationRef } from '#/navigation/navigate';
import type { LifecycleState } from '#/platform/lifecycle';

let lastState: LifecycleState | undefined;

/** Gives what the phone had said of the app before. */
export function notePresence(state?: LifecycleState): LifecycleState | undefined {
  const before = lastState;
  lastState = state;
  return before;
}

/** The app is out of sight; what it had begun may still go on for a while. */
export const isAway = () =>
  lastState !== undefined && lastState !== 'active' && lastState !== 'inactive';

/** Whether the investor is being told that the platform can't be reached. */
export const isAtNetworkNotice = () => navigationRef.current?.getCurrentRoute()?.name === 'Network';
