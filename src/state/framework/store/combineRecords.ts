import type { Reducer } from 'redux';

import type { SliceReducer } from './types';

type Records = Readonly<Record<string, unknown>>;

const NONE: Records = {};

/**
 * Makes one reducer of several, each with its own part of the state. Unlike redux's own function it tries none of them
 * out at the start of the app, and makes no new object for an action that changes nothing.
 */
export function combineRecords(reducers: Readonly<Record<string, SliceReducer>>): Reducer<Records> {
  const keys = Object.keys(reducers);
  const all = Object.values(reducers);
  return (state = NONE, action) => {
    let next: Record<string, unknown> | undefined;
    // This runs for every action and module, and this loop takes less time than those over lists.
    for (let index = 0; index < keys.length; index += 1) {
      const key = keys[index] as string;
      const record = state[key];
      const changed = (all[index] as SliceReducer)(record, action);
      if (changed !== record) {
        next ??= { ...state };
        next[key] = changed;
      }
    }
    return next ?? state;
  };
}
