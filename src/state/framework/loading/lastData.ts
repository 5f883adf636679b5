import type { StoreState } from '../store/types';

/**
 * The part of a record that survives a global reset. The reset moves the record's data to `last`, and the screens that
 * were showing them go on doing so until new ones have been loaded.
 */
export type WithLast<Data> = {
  last?: Data;
  /** True if `last` stands in for missing data. Only set in the copy of the state that `showLast` makes. */
  isLast?: boolean;
};

/** Returns a copy of the state with another record at `state[prefix][key]`. */
export const replaceRecord = (
  state: StoreState,
  prefix: string,
  key: string,
  record: object,
): StoreState => ({ ...state, [prefix]: { ...(state[prefix] as object), [key]: record } });
