import type { UnknownAction } from 'redux';

import { createType } from './createType';
import { createUpdateAction, objectHandler, type UpdateAction } from './objectHandler';
import type { StoreState } from './types';

export type DialogKey = string | number;

/** `isOpen` is one flag for a single window. Windows that share a handler have a flag for each key. */
export type ModalState = { isOpen?: boolean | Record<string, boolean> };

function setOpen({ isOpen }: ModalState, key: DialogKey | undefined, flag: boolean): ModalState {
  if (key === undefined) {
    return { isOpen: flag };
  }
  return { isOpen: { ...(typeof isOpen === 'object' && isOpen), [key]: flag } };
}

/**
 * Keeps whether a window is open. Several windows can share a handler, for example one for each loan: `open` and
 * `close` then get the key of the window.
 */
export function modalHandler<State extends ModalState = ModalState, Key extends string = string>(
  prefix: string,
  name: string,
  key = name as Key,
) {
  const OPEN = createType(prefix, `OPEN_${name}`);
  const CLOSE = createType(prefix, `CLOSE_${name}`);
  const record = objectHandler<State, Key>(prefix, key);

  function reducer(current: State | undefined, action: UnknownAction): State {
    const next = record.reducer(current, action);
    if (action.type !== OPEN && action.type !== CLOSE) {
      return next;
    }
    const { value } = action as UpdateAction<DialogKey>;
    return { ...next, ...setOpen(next, value, action.type === OPEN) };
  }

  return {
    OPEN,
    CLOSE,
    open: createUpdateAction<DialogKey>(OPEN),
    close: createUpdateAction<DialogKey>(CLOSE),
    update: record.update,
    selector: record.selector,
    isOpen: (state: StoreState) => record.selector(state)?.isOpen,
    reducer,
    reducerInfo: { [key]: reducer } as Record<Key, typeof reducer>,
  };
}
