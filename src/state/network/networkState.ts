import { createType, objectHandler } from '../framework';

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

/** Dispatched after every check that has found both the internet and the platform. */
export const NETWORK_RESTORED = createType(PREFIX, 'RESTORED');
