import { combineReducers, type UnknownAction } from 'redux';

import { createType } from './createType';
import { objectHandler } from './objectHandler';

export const PREFIX = 'GLOBAL_API';

export const CLEAR_FETCH_STATE = createType(PREFIX, 'CLEAR_FETCH_STATE');
export const UNDEFINED_NETWORK_ERROR = createType(PREFIX, 'UNDEFINED_ERROR');

/**
 * Empties every resource, collection and list of the server's data at once, and makes the screens that show them
 * load again.
 */
export const clearGlobalFetchStates = () => ({ type: CLEAR_FETCH_STATE });

/** Tells the network state of a server in trouble. */
export const undefinedNetworkError = (status: number, data: unknown) => ({
  type: UNDEFINED_NETWORK_ERROR,
  status,
  data,
});

/** `cacheVersion` goes up with every global reset: a screen that sees another one fetches its data again. */
export const networkStateHandler = objectHandler(PREFIX, 'network_state', () => ({
  cacheVersion: 1,
}));

type NetworkState = ReturnType<typeof networkStateHandler.selector>;

/**
 * The reset is the reducers' work, here and in the handlers, not a listener's: everything is empty once the one
 * action is handled, and the screens are asked once instead of a hundred times.
 */
function networkStateReducer(record: NetworkState | undefined, action: UnknownAction) {
  const current = networkStateHandler.reducer(record, action);
  return action.type === CLEAR_FETCH_STATE
    ? { ...current, cacheVersion: (current.cacheVersion || 1) + 1 }
    : current;
}

export const reducer = combineReducers({ network_state: networkStateReducer });
