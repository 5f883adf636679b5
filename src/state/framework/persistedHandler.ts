import { objectHandler } from './objectHandler';
import type { StoreState } from './types';

/**
 * Keeps a record that is still there after a restart of the app, provided that `persistedRecords` lists it. The record
 * lies at `state[field]`, and not in its state module: `prefix` and `key` only give its action a name.
 */
export function persistedHandler<Value extends object>(
  prefix: string,
  key: string,
  field: string,
  getInitial?: () => Value,
) {
  const { UPDATE_ACTION, update, reducer } = objectHandler(prefix, key, getInitial);
  const selector = (state: StoreState) => state[field] as Value;
  return { UPDATE_ACTION, update, reducer, selector };
}
