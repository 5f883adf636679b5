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

/** Android checks by itself whether a connection reaches the internet. iOS only says whether there is a connection. */
function readReachability(state: NetInfoState): Reachability {
  const isReachable = os() === 'android' ? state.isInternetReachable : state.isConnected;
  const isKnown = isReachable || state.type !== NetInfoStateType.unknown;
  return isKnown ? isReachable === true : undefined;
}

/** Calls `tell` with the current state, and again at every change. Returns a function that stops this. */
export function watchReachability(tell: ReachabilityListener): () => void {
  configure(NO_REQUESTS);
  return addEventListener((state) => tell(readReachability(state)));
}

export const refreshReachability = async (): Promise<Reachability> =>
  readReachability(await refresh());
