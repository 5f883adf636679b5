import { createType } from './createType';
import { createObjectReducer, createUpdateAction } from './objectHandler';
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
  const UPDATE_ACTION = createType(prefix, `UPDATE_${key.toUpperCase()}`);
  return {
    UPDATE_ACTION,
    update: createUpdateAction<Partial<Value> | null>(UPDATE_ACTION),
    reducer: createObjectReducer(UPDATE_ACTION, getInitial),
    selector: (state: StoreState) => state[field] as Value,
  };
}
