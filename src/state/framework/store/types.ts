import type { UnknownAction } from 'redux';
import type { Effect } from 'redux-saga/effects';

/** The whole state of the store. Its parts have no types here, so read them with selectors only. */
export type StoreState = Readonly<Record<string, unknown>>;

export type Selector<Value> = (state: StoreState) => Value;

/** A task of the store (a redux-saga generator), or a part of one. Run with `yield*`, it gives a typed result. */
export type Step<Result = void> = Generator<Effect, Result, unknown>;

/** Any reducer. It is typed as a method, because TypeScript then accepts reducers of any state and action. */
export type SliceReducer = { reduce(slice: unknown, action: UnknownAction): unknown }['reduce'];

/** A state module: its reducer, whose state lies in the store under `PREFIX`, and a task that starts with the store. */
export type Duck = {
  readonly PREFIX?: string;
  readonly reducer?: SliceReducer;
  readonly rootSaga?: () => Step;
};
