import type { UnknownAction } from 'redux';

import type { StoreState } from '../store/types';

import type { ConnectOptions, Source } from './options';
import type { View } from './view';

export type ScreenProps = Readonly<Record<string, unknown>>;

/** One thing that a screen loads: a resource, a list, or an item of a collection. */
export type Part = {
  key: string;
  /** The key of an item; null or undefined while the screen doesn't know it. Only an item of a collection has one. */
  source?: Source | null;
  /** False while the key of the item is missing, so that nothing can be loaded. */
  isKnown: boolean;
  /** Makes the action that loads this part when the screen opens, unless it is there or being loaded. */
  open(state: StoreState): UnknownAction;
  /** Makes the action that loads this part, unless it is there or being loaded. */
  fetch(): UnknownAction;
  fetchUpdate(): UnknownAction;
  isFetching(state: StoreState): boolean;
  /** True if this part has been loaded and isn't being loaded again. */
  isReady(state: StoreState): boolean;
  /** True if the last load has brought no answer, not even a refusal. The screen then asks again by itself. */
  isLost(state: StoreState): boolean;
  /** True if there are data to show. */
  isLoaded(state: StoreState): boolean;
};

type Surroundings = { props: ScreenProps; params: ScreenProps; view: View };

export function partsOf(
  { fetch = {}, collections = {} }: ConnectOptions,
  { props, params, view: { isLoadedAround } }: Surroundings,
): Part[] {
  const resources = Object.entries(fetch).map(([key, handler]): Part => ({
    key,
    isKnown: true,
    open: () => handler.fetch(),
    fetch: () => handler.fetch(),
    fetchUpdate: () => handler.fetchUpdate(),
    isFetching: (state) => handler.state(state) === 'fetching',
    isReady: (state) => handler.state(state) === 'ready',
    isLost: handler.isLost,
    isLoaded: handler.isLoaded,
  }));
  const items = Object.entries(collections).map(([key, { handler, sourceSelector }]): Part => {
    const source = sourceSelector(props as never, params);
    const stateOf = (state: StoreState) => handler.internalSelector(state)[String(source)];
    return {
      key,
      source,
      isKnown: source !== undefined && source !== null,
      open: (state) =>
        handler.isStuck(state, source as never) && !isLoadedAround(handler)
          ? handler.fetchUpdate(source as never)
          : handler.fetch(source as never),
      fetch: () => handler.fetch(source as never),
      fetchUpdate: () => handler.fetchUpdate(source as never),
      isFetching: (state) => stateOf(state)?.fetching === true,
      // An item whose load has failed counts as ready, too.
      isReady: (state) => stateOf(state)?.fetching === false,
      isLost: (state) => stateOf(state)?.isLost === true,
      isLoaded: (state) => handler.isLoaded(state, source as never),
    };
  });
  return [...resources, ...items];
}
