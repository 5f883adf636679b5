import type { StoreState } from './types';

/**
 * A global reset empties everything that came from the server at once, and the screens load it again. What was there is
 * put aside under `last`, for the screens that showed it: they go on with it until the new arrives.
 */
export type WithLast<Data> = {
  last?: Data;
  /** What this record shows is what it had last. Only in the state as a screen sees it, never in the store. */
  isLast?: boolean;
};

/** The state with another record in its place. */
export const replaceRecord = (
  state: StoreState,
  prefix: string,
  key: string,
  record: object,
): StoreState => ({ ...state, [prefix]: { ...(state[prefix] as object), [key]: record } });
