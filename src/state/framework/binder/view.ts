import { createContext, useContext, useMemo } from 'react';

import type { StoreState } from '../types';

import type { ConnectOptions } from './options';

/**
 * Keeps a screen from going blank at a global reset, which empties the records that it shows. Until their data have
 * been loaded again, the screen and everything inside it goes on with the old ones.
 */
export type View = {
  /** Returns the state with old data in the records that a reset has emptied, if the screen was showing them. */
  see(state: StoreState): StoreState;
  /** Called when the screen has been drawn: whether it had all its data, and which items it showed. */
  noteShown(isLoaded: boolean, sources: string): void;
  /** True if this component, or one around it, loads data of the handler. */
  loads(handler: object): boolean;
  /**
   * The same without this component. Only the outer one of two components then repeats a failed load. If the outer one
   * draws the inner one only between two loads, and both repeated them, that would never end.
   */
  isLoadedAround(handler: object): boolean;
};

export const ViewContext = createContext<View>({
  see: (state) => state,
  noteShown: () => {},
  loads: () => false,
  isLoadedAround: () => false,
});

export function useView(options: ConnectOptions): View {
  const around = useContext(ViewContext);
  return useMemo(() => {
    const { fetch = {}, collections = {} } = options;
    const handlers = [
      ...Object.values(fetch),
      ...Object.values(collections).map(({ handler }) => handler),
    ];
    let shown: string | undefined;

    // All components of a screen look at each state, and a copy for every one of them would take long. The copies are
    // forgotten together with their states, so that nothing of an earlier investor is kept.
    const copies = new WeakMap<StoreState, StoreState>();
    function withLast(state: StoreState): StoreState {
      let copy = copies.get(state);
      if (!copy) {
        copy = handlers.reduce((seen, { showLast }) => showLast(seen), state);
        copies.set(state, copy);
      }
      return copy;
    }

    return {
      loads: (handler) => handlers.some((own) => own === handler) || around.loads(handler),
      isLoadedAround: around.loads,
      see: (state) => {
        const seen = around.see(state);
        return shown === undefined || handlers.length === 0 ? seen : withLast(seen);
      },
      noteShown: (isLoaded, sources) => {
        shown = isLoaded || shown === sources ? sources : undefined;
      },
    };
  }, [around, options]);
}
