import type { Duck, SliceReducer, Step, StoreState } from './types';

/** A state module with its owner. Those of the account are reset at a sign-out and at a change of account. */
export type RegisteredDuck = Duck & { readonly belongsTo: 'device' | 'account' };

/** State modules in the order in which their listeners hear an action. */
export type DuckRegistry = Readonly<Record<string, RegisteredDuck>>;

// A state module exports all its handlers, too, and a copy of them would take time at the start.
const register =
  (belongsTo: RegisteredDuck['belongsTo']) =>
  ({ PREFIX, reducer, rootSaga }: Duck): RegisteredDuck => ({
    PREFIX,
    reducer,
    rootSaga,
    belongsTo,
  });

export const ofDevice = register('device');
export const ofAccount = register('account');

/** Returns the reducers by their modules' prefixes. Throws if a prefix is missing or used twice. */
export function getReducers(registry: DuckRegistry): Record<string, SliceReducer> {
  const ducks = Object.entries(registry).flatMap(([key, { reducer, PREFIX }]) =>
    reducer ? [{ key, reducer, PREFIX }] : [],
  );
  const nameless = ducks.find(({ PREFIX }) => !PREFIX);
  if (nameless) {
    throw new Error(`duck "${nameless.key}" with reducer requires a PREFIX`);
  }
  const reducers: Record<string, SliceReducer> = {};
  for (const { PREFIX = '', reducer } of ducks) {
    if (Object.hasOwn(reducers, PREFIX)) {
      throw new Error(
        `duck with "${PREFIX}" prefix can not be registered because this prefix already registered`,
      );
    }
    reducers[PREFIX] = reducer;
  }
  return reducers;
}

export const getSagas = (registry: DuckRegistry): (() => Step)[] =>
  Object.values(registry).flatMap(({ rootSaga }) => (rootSaga ? [rootSaga] : []));

/** Makes the function that reads a component's properties from the state: each has the name of its selector. */
export const mapSelectorsToProps = <
  Selectors extends Readonly<Record<string, (state: StoreState) => unknown>>,
>(
  selectors: Selectors,
) => {
  const names = Object.keys(selectors);
  return (state: StoreState) => {
    // A plain loop without lists, because this runs for every screen at every change of the store.
    const props: Record<string, unknown> = {};
    for (const name of names) {
      props[name] = selectors[name]!(state);
    }
    return props as { [Name in keyof Selectors]: ReturnType<Selectors[Name]> };
  };
};
