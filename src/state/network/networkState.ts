import { createType, objectHandler, type StoreState } from '../framework';

export const PREFIX = 'network';

/** Why the platform can't be reached. */
export enum NetworkStateCause {
  Offline = 'offline',
  ServerUnavailable = 'server_unavailable',
}

export type NetworkState = {
  hasInternet: boolean;
  /** False once the platform has failed repeatedly, and true again after a successful check. */
  hasServerAccess: boolean;
  cause?: NetworkStateCause;
};

export const networkState = objectHandler(PREFIX, 'state', (): NetworkState => ({
  hasInternet: true,
  hasServerAccess: true,
}));

/** True from a lost connection to the next successful check, even if the phone is online again. */
export const isConnectionLost = (state: StoreState) =>
  networkState.selector(state).cause !== undefined;

/** Dispatched after every check that has found both the internet and the platform. */
export const NETWORK_RESTORED = createType(PREFIX, 'RESTORED');
