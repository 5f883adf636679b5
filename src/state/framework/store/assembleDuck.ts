import { combineRecords } from './combineRecords';
import { listen, type Listener } from './listeners';
import type { Duck, SliceReducer } from './types';

type Handler = {
  readonly reducerInfo?: Readonly<Record<string, SliceReducer>>;
  readonly effects?: readonly Listener[];
};

/** Makes a state module from handlers, with their records and listeners. `own` are further listeners. */
export function assembleDuck(PREFIX: string, handlers: readonly Handler[], ...own: Listener[]) {
  const records = handlers.flatMap(({ reducerInfo = {} }) => Object.entries(reducerInfo));
  const reducers = Object.fromEntries(records);
  if (Object.keys(reducers).length < records.length) {
    const names = records.map(([name]) => name);
    const repeated = names.find((name, index) => names.indexOf(name) < index);
    throw new Error(`The state module "${PREFIX}" has two handlers with the name "${repeated}".`);
  }
  const listeners = [...handlers.flatMap(({ effects = [] }) => effects), ...own];
  return {
    PREFIX,
    reducer: combineRecords(reducers),
    rootSaga: () => listen(...listeners),
  } satisfies Duck;
}
