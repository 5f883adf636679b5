import { combineRecords } from './combineRecords';
import { listen, type Listener } from './listeners';
import type { Duck, SliceReducer } from './types';

type Handler = {
  readonly reducerInfo?: Readonly<Record<string, SliceReducer>>;
  readonly effects?: readonly Listener[];
};

/** Makes a state module from handlers, with their records and listeners. `own` are further listeners. */
export function assembleDuck(PREFIX: string, handlers: readonly Handler[], ...own: Listener[]) {
  const reducers = Object.assign({}, ...handlers.map(({ reducerInfo }) => reducerInfo)) as Record<
    string,
    SliceReducer
  >;
  const listeners = [...handlers.flatMap(({ effects = [] }) => effects), ...own];
  return {
    PREFIX,
    reducer: combineRecords(reducers),
    rootSaga: () => listen(...listeners),
  } satisfies Duck;
}
