import {
  addEventListener,
  configure,
  NetInfoStateType,
  refresh,
  type NetInfoState,
} from '@react-native-community/netinfo';

import { os } from './os';
import type { Reachability, ReachabilityListener } from './reachabilityTypes';

/** Without this, the package would ask an outside address every minute. */
const NO_REQUESTS = { reachabilityShouldRun: () => false };

/** Android looks itself whether the internet is behind a connection; an iPhone tells of the connection only. */
function readReachability(state: NetInfoState): Reachability {
  const isReachable = os() === 'android' ? state.isInternetReachable : state.isConnected;
  const isKnown = isReachable || state.type !== NetInfoStateType.unknown;
  return isKnown ? isReachable === true : undefined;
}

/** Tells how things stand, then of every change; gives what ends that. */
export function watchReachability(tell: ReachabilityListener): () => void {
  configure(NO_REQUESTS);
  return addEventListener((state) => tell(readReachability(state)));
}

export const refreshReachability = async (): Promise<Reachability> =>
  readReachability(await refresh());
