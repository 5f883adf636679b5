import { createType } from './createType';
import { put, select } from './effects';
import { onEvery } from './listeners';
import { createUpdateAction, objectHandler, type UpdateAction } from './objectHandler';
import type { StoreState, Step } from './types';

export type DialogKey = string | number;

/** `isOpen` is one flag for a single window. Windows that share a handler have a flag for each key. */
export type ModalState = { isOpen?: boolean | Record<string, boolean> };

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
  const isOpen = (state: StoreState) => record.selector(state)?.isOpen;

  const setOpen = (flag: boolean) =>
    function* setOpenTask({ value }: UpdateAction<DialogKey>): Step {
      const current = yield* select(isOpen);
      const dialogs = typeof current === 'object' ? current : {};
      const next = value === undefined ? flag : { ...dialogs, [value]: flag };
      yield* put(record.update({ isOpen: next } as Partial<State>));
    };

  return {
    OPEN,
    CLOSE,
    open: createUpdateAction<DialogKey>(OPEN),
    close: createUpdateAction<DialogKey>(CLOSE),
    update: record.update,
    selector: record.selector,
    isOpen,
    reducer: record.reducer,
    reducerInfo: record.reducerInfo,
    effects: [onEvery(OPEN, setOpen(true)), onEvery(CLOSE, setOpen(false))],
  };
}
