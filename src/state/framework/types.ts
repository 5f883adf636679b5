import type { UnknownAction } from 'redux';
import type { Effect } from 'redux-saga/effects';

/** The whole state tree. Selectors narrow the slice they know; nobody else looks into it. */
export type StoreState = Readonly<Record<string, unknown>>;

export type Selector<Value> = (state: StoreState) => Value;

/** A task, or a step of one, that gives a result. Steps are run with `yield*`, which keeps their types. */
export type Step<Result = void> = Generator<Effect, Result, unknown>;

/** Any reducer of its own slice and actions: methods, unlike functions, leave the types of what they take open. */
export type SliceReducer = { reduce(slice: unknown, action: UnknownAction): unknown }['reduce'];

/** A state module: a feature's state, and the work that goes on behind it. */
export type Duck = {
  readonly PREFIX?: string;
  readonly reducer?: SliceReducer;
  readonly rootSaga?: () => Step;
};
