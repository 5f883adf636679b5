import {
  addEventListener,
  configure,
  NetInfoStateType,
  refresh,
  type NetInfoState,
} from '@react-native-community/netinfo';

import { os } from './os';
import type { Reachability, ReachabilityListener } from './reachabilityTypes';

/** Keeps the package from sending a request to an outside address every minute. */
const NO_REQUESTS = { reachabilityShouldRun: () => false };

/**
 * Any connection counts. Android also checks whether it reaches the internet, but behind a VPN, and where its own servers
 * are blocked, it finds none though the platform can be reached.
 */
function readReachability({ type, isConnected, isInternetReachable }: NetInfoState): Reachability {
  if (type === NetInfoStateType.unknown) {
    // Android doesn't know every kind of connection, such as those by satellite.
    return isInternetReachable === true || undefined;
  }
  return isConnected;
}

/** Calls `tell` with the current state, and again at every change. Returns a function that stops this. */
export function watchReachability(tell: ReachabilityListener): () => void {
  configure(NO_REQUESTS);
  return addEventListener((state) => tell(readReachability(state)));
}

export const refreshReachability = async (): Promise<Reachability> =>
  readReachability(await refresh());

/**
 * Whether the phone thinks that its connection leads nowhere, as in a hotel before the guest has signed in. Only Android
 * checks that, and it may be wrong. So this only explains why the platform couldn't be reached.
 */
export const isInternetDoubtful = async (): Promise<boolean> =>
  os() === 'android' && (await refresh()).isInternetReachable === false;
