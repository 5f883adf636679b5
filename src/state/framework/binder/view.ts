import { createContext, useContext, useMemo } from 'react';

import type { StoreState } from '../types';

import type { ConnectOptions } from './options';

/**
 * The state as a mounted screen sees it. After a global reset, what the screen loads is empty until it has come again;
 * a screen that showed it goes on with what it had, and so does everything drawn inside the screen.
 */
export type View = {
  see(state: StoreState): StoreState;
  /** Told after each drawing whether everything was there, and which items of the collections were shown. */
  noteShown(isLoaded: boolean, sources: string): void;
};

export const ViewContext = createContext<View>({ see: (state) => state, noteShown: () => {} });

export function useView(options: ConnectOptions): View {
  const around = useContext(ViewContext);
  return useMemo(() => {
    const { fetch = {}, collections = {} } = options;
    const handlers = [
      ...Object.values(fetch),
      ...Object.values(collections).map(({ handler }) => handler),
    ];
    let shown: string | undefined;
    return {
      see: (state) =>
        shown === undefined
          ? around.see(state)
          : handlers.reduce((seen, { showLast }) => showLast(seen), around.see(state)),
      noteShown: (isLoaded, sources) => {
        shown = isLoaded || shown === sources ? sources : undefined;
      },
    };
  }, [around, options]);
}
