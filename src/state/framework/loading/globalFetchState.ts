import { combineReducers, type UnknownAction } from 'redux';

import { createType } from '../store/createType';
import { change } from '../store/effects';
import { objectHandler } from '../store/objectHandler';

export const PREFIX = 'GLOBAL_API';

export const CLEAR_FETCH_STATE = createType(PREFIX, 'CLEAR_FETCH_STATE');
export const UNDEFINED_NETWORK_ERROR = createType(PREFIX, 'UNDEFINED_ERROR');

/**
 * Makes a global reset: empties all resources, collections and lists with data of the platform at once, and makes the
 * open screens load theirs again.
 */
export const clearGlobalFetchStates = () => ({ type: CLEAR_FETCH_STATE });

/**
 * Makes a global reset after an operation of the investor, because money and contracts show on many screens. Only resources
 * with the option `outlivesOperations` keep their data.
 */
export const reloadAfterOperation = () => ({ type: CLEAR_FETCH_STATE, isAfterOperation: true });

/**
 * Makes a global reset after which no screen goes on with the data that it was showing. Dispatched when a screen can't
 * be drawn, because these data may be the reason.
 */
export const forgetLoadedData = () => ({ type: CLEAR_FETCH_STATE, isFinal: true });

/** Reports an answer with a status of 500 or above. The network module decides from it whether the platform is down. */
export const undefinedNetworkError = (status: number, data: unknown) => ({
  type: UNDEFINED_NETWORK_ERROR,
  status,
  data,
});

/** `cacheVersion` goes up with every global reset. Whenever it does, the open screens load the data that they lack. */
export const networkStateHandler = objectHandler(PREFIX, 'network_state', () => ({
  cacheVersion: 1,
}));

/** Makes the open screens load what they couldn't load before. Data that are there stay. */
export const loadMissingData = () =>
  change((state) => {
    const { cacheVersion } = networkStateHandler.selector(state);
    return networkStateHandler.update({ cacheVersion: cacheVersion + 1 });
  });

type NetworkState = ReturnType<typeof networkStateHandler.selector>;

/**
 * Counts the global resets. The handlers' reducers empty their records at the same action. If tasks did that one after
 * the other, the screens would be redrawn for every single record.
 */
function networkStateReducer(record: NetworkState | undefined, action: UnknownAction) {
  const current = networkStateHandler.reducer(record, action);
  return action.type === CLEAR_FETCH_STATE
    ? { ...current, cacheVersion: (current.cacheVersion || 1) + 1 }
    : current;
}

export const reducer = combineReducers({ network_state: networkStateReducer });
