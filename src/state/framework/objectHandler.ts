import type { Reducer } from 'redux';

import { createType } from './createType';
import type { Selector, StoreState } from './types';

export type UpdateAction<Value> = { type: string; value?: Value };

/** Makes the creator of an action that carries one payload, under `value` unless another key is given. */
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
 * Keeps one record: an update lays its fields over the record's; an update without a value puts the initial record
 * back (one with null changes nothing).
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

/** The record at state[prefix][key]; none while the module isn't mounted. */
export const selectRecord =
  <Value>(prefix: string, key: string): Selector<Value | undefined> =>
  (state: StoreState) =>
    (state[prefix] as Record<string, Value> | undefined)?.[key];

/** One record of a state module, changed by one action. */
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
