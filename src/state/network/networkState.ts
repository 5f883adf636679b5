import { createType, objectHandler } from '../framework';

export const PREFIX = 'network';

/** Why the platform can't be reached. */
export enum NetworkStateCause {
  Offline = 'offline',
  ServerUnavailable = 'server_unavailable',
}

export type NetworkState = {
  /** The phone reaches the internet. */
  hasInternet: boolean;
  /** The platform's server is taken to answer. */
  hasServerAccess: boolean;
  cause?: NetworkStateCause;
};

export const networkState = objectHandler(PREFIX, 'state', (): NetworkState => ({
  hasInternet: true,
  hasServerAccess: true,
}));

/** The phone reaches the internet, and the server answers: told after every check that found so. */
export const NETWORK_RESTORED = createType(PREFIX, 'RESTORED');
