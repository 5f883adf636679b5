import type { Middleware, UnknownAction } from 'redux';

import type { StoreState } from './types';

type Leading = UnknownAction & { followedBy?: readonly UnknownAction[] };

/**
 * Dispatches the actions that an action has under `followedBy`, right after its own change of the store. Whoever
 * dispatches it then finds all changes made: a task can reset a form by one `put`, and fill it by the next.
 */
export const followUps: Middleware<unknown, StoreState> =
  ({ dispatch }) =>
  (next) =>
  (action) => {
    const result = next(action);
    for (const follower of (action as Leading).followedBy ?? []) {
      dispatch(follower);
    }
    return result;
  };
