import { objectHandler } from './objectHandler';
import type { StoreState } from './types';

/**
 * A record that outlives the app's process: it stands at the top of the state tree, under `field`, and there only.
 * Its actions are those of the module that looks after it.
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
