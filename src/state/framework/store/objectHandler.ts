import type { Reducer } from 'redux';

import { createType } from './createType';
import type { Selector, StoreState } from './types';

export type UpdateAction<Value> = { type: string; value?: Value };

/** Makes an action creator with one parameter. The action carries it as `value`, or under `payloadKey`. */
export function createUpdateAction<Payload>(
  type: string,
): (value?: Payload) => UpdateAction<Payload>;
export function createUpdateAction<Payload, Key extends string>(
  type: string,
  payloadKey: Key,
): (payload?: Payload) => { type: string } & { [Field in Key]?: Payload };
export function createUpdateAction(type: string, payloadKey = 'value') {
  return (payload?: unknown) => ({ type, [payloadKey]: payload });
}

/**
 * Makes the reducer of one record. An update replaces the fields that it has. An update without a value resets the
 * record, and one with `null` changes nothing.
 */
export function createUpdateReducer<Value extends object>(
  type: string,
  getInitial: () => Value,
): Reducer<Value> {
  return (record = getInitial(), action) => {
    if (action.type !== type) {
      return record;
    }
    return action.value === undefined ? getInitial() : { ...record, ...(action.value as object) };
  };
}

const emptyRecord = () => ({});

export const createObjectReducer = <Value extends object>(
  type: string,
  getInitial: () => Value = emptyRecord as () => Value,
) => createUpdateReducer(type, getInitial);

/** Selects the record at `state[prefix][key]`. Returns `undefined` if the store doesn't have that state module. */
export const selectRecord =
  <Value>(prefix: string, key: string): Selector<Value | undefined> =>
  (state: StoreState) =>
    (state[prefix] as Record<string, Value> | undefined)?.[key];

/** Keeps a plain record in a state module. `update` replaces the given fields; without a value it resets the record. */
export function objectHandler<Value extends object, Key extends string = string>(
  prefix: string,
  key: Key,
  getInitial: () => Value = emptyRecord as () => Value,
) {
  const UPDATE_ACTION = createType(prefix, `UPDATE_${key.toUpperCase()}`);
  const reducer = createObjectReducer(UPDATE_ACTION, getInitial);
  return {
    UPDATE_ACTION,
    update: createUpdateAction<Partial<Value> | null>(UPDATE_ACTION),
    selector: selectRecord<Value>(prefix, key) as Selector<Value>,
    reducer,
    reducerInfo: { [key]: reducer } as Record<Key, typeof reducer>,
  };
}
