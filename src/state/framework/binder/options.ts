import type { UnknownAction } from 'redux';

import type { FormConfig } from '../form/formChecks';
import type { FormItem, FormSubmitState } from '../form/formRecord';
import type { FormValues } from '../form/values';
import type { FormProps, SubmitForm } from '../form/withForm';
import type { FetchState } from '../loading/fetchState';
import type { networkStateHandler } from '../loading/globalFetchState';
import type { StoreState } from '../store/types';

/** Tells a screen how far the loading of its data has come. */
export type ScreenLoad = {
  /**
   * - "new": not everything has been requested yet.
   * - "loading": some data are missing, and a request is running.
   * - "failed": some data are missing, and no request is running.
   * - "loaded": all data are there. This stays so while they are loaded again, and if that fails.
   */
  state: 'new' | 'loading' | 'failed' | 'loaded';
  /** True while a request is running, even if it only replaces data that are there. */
  isFetching: boolean;
  /**
   * True until the data that were asked for last have come, also while the app asks for them again by itself because an answer
   * was lost. A form that sends all its settings waits for that.
   */
  isRenewing: boolean;
  /** Loads everything again. */
  reload(): void;
  /** Does the same without being asked. If it fails, no toast tells of it, because the investor misses nothing. */
  renew(): void;
};

/** Any action creator. It is typed as a method, because TypeScript then accepts creators with any parameters. */
type Creator = { create(...args: never[]): UnknownAction }['create'];

/** The part of a handler by which a screen loads its data. Resources and lists have it. */
type LoadedHandler = {
  fetch(): UnknownAction;
  fetchUpdate(): UnknownAction;
  state(state: StoreState): FetchState;
  /** Returns the state with the data from before a global reset in this record, until it has new ones. */
  showLast(state: StoreState): StoreState;
  /** True if the record has data to show. */
  isLoaded(state: StoreState): boolean;
  /** True if the last load has brought no answer. */
  isLost(state: StoreState): boolean;
};

/** The key of an item in a collection. */
export type Source = string | number;

type ItemState = { fetching?: boolean; error?: string; ready?: boolean; isLost?: boolean };

/** The part of a collection handler by which a screen loads an item. */
export type LoadedCollection = {
  fetch(source: never): UnknownAction;
  fetchUpdate(source: never): UnknownAction;
  selector(state: StoreState): Readonly<Record<string, unknown>>;
  internalSelector(state: StoreState): Readonly<Record<string, ItemState>>;
  showLast(state: StoreState): StoreState;
  isLoaded(state: StoreState, source: never): boolean;
  /** True if the last load of the item has failed, and `fetch` wouldn't repeat it. */
  isStuck(state: StoreState, source: never): boolean;
};

type SourceSelector = {
  select(props: never, params: Readonly<Record<string, unknown>>): Source | null | undefined;
}['select'];

export type CollectionBinding<Handler extends LoadedCollection = LoadedCollection> = {
  readonly handler: Handler;
  readonly sourceSelector: SourceSelector;
};

/**
 * Tells a screen which item of a collection to load. `sourceSelector` returns the item's key from the screen's
 * properties and the parameters of its route. While it returns none, nothing is loaded.
 */
export const setupCollection = <Handler extends LoadedCollection, Props>(
  handler: Handler,
  sourceSelector: (
    props: Props,
    params: Readonly<Record<string, unknown>>,
  ) => Parameters<Handler['fetch']>[0] | null | undefined,
): CollectionBinding<Handler> => ({ handler, sourceSelector });

type BoundForm = {
  readonly form: FormConfig;
  submit: Creator;
  submitExt(value: unknown, key?: string): SubmitForm<never>;
  formReset(): UnknownAction;
  formChangeField: Creator;
  formChange: Creator;
  formInitialize: Creator;
  formValues(state: StoreState): object | undefined;
  formError(state: StoreState, item?: FormItem): FormSubmitState['error'];
  formSubmitting(state: StoreState, item?: FormItem): boolean | undefined;
  formBusy(state: StoreState, item?: FormItem): boolean;
};

type Members<Value> = Readonly<Record<string, Value>>;

/**
 * Says what a screen reads from the store, dispatches, loads and submits. The names in these records become the names
 * of its properties, which `BoundProps` lists.
 */
export type ConnectOptions = {
  /** Selectors: `{ account: accountHandler.selector }` gives the property `account`. */
  readonly selectors?: Members<(state: StoreState) => unknown>;
  /** Action creators: `{ logout }` gives the function `logout`, which dispatches the action. */
  readonly dispatch?: Members<Creator>;
  /**
   * Resources and lists that the screen loads when it appears, and again after a global reset. The property `load`
   * tells how that goes. The data themselves come from a selector.
   */
  readonly fetch?: Members<LoadedHandler>;
  /** Gets the screen's properties. Nothing is loaded unless it returns true. */
  readonly fetchWhen?: { when(props: never): boolean | undefined }['when'];
  /** Items that the screen loads, made by `setupCollection`: `{ loan: … }` gives the item as the property `loan`. */
  readonly collections?: Members<CollectionBinding>;
  /** Windows: `{ email: … }` gives the functions `open_email` and `close_email`. */
  readonly modals?: Members<{ open: Creator; close: Creator }>;
  /** The handler of the screen's form. It gives `handleSubmit`, `field`, `formValues`, `formAlert` and more. */
  readonly form?: BoundForm;
  /**
   * For a form that acts on one of many things: returns the key of the one that the screen shows, from the screen's
   * properties. `formError`, `formAlert`, `formBusy` and `formSubmitting` then belong to it alone, and another one begins
   * the form anew. The form's handler needs the option `itemOf`.
   */
  readonly formItem?: { of(props: never): FormItem | undefined }['of'];
  /** A form without a handler. Its `handleSubmit` calls the screen's property `onSubmit`. */
  readonly rawForm?: FormConfig;
  /** With false, the screen gets no `formValues`, and so isn't redrawn at every change of a value. */
  readonly includeFormValues?: boolean;
  /** With true, the form keeps its values when the screen is closed. Otherwise it is emptied with its last screen. */
  readonly partialForm?: boolean;
};

type Dispatching<Create> = Create extends (...args: infer Args) => unknown
  ? (...args: Args) => void
  : never;

type Absent = object;

type Selected<Selectors> = {
  [Name in keyof Selectors]: Selectors[Name] extends (state: never) => infer Value ? Value : never;
};

type Dispatchers<Creators> = { [Name in keyof Creators]: Dispatching<Creators[Name]> };

type Fetched<Handlers> = {
  [Key in keyof Handlers & string as `fetch_${Key}`]: () => void;
} & { [Key in keyof Handlers & string as `fetch_${Key}_state`]: FetchState };

type HandlerOf<Binding> = Binding extends { handler: infer Handler extends LoadedCollection }
  ? Handler
  : never;

type DataOf<Binding> = ReturnType<HandlerOf<Binding>['selector']>;

type Collected<Bindings> = {
  [Key in keyof Bindings & string as `fetch_collection_${Key}`]: (
    source: Parameters<HandlerOf<Bindings[Key]>['fetch']>[0],
  ) => void;
} & {
  [Key in keyof Bindings & string as `fetch_collection_${Key}_state`]: ReturnType<
    HandlerOf<Bindings[Key]>['internalSelector']
  >;
} & { [Key in keyof Bindings & string as `collection_${Key}`]: DataOf<Bindings[Key]> } & {
  [Key in keyof Bindings]?: DataOf<Bindings[Key]>[string];
};

type Windows<Modals> = {
  [Key in keyof Modals & string as `open_${Key}`]: Modals[Key] extends { open: infer Open }
    ? Dispatching<Open>
    : never;
} & {
  [Key in keyof Modals & string as `close_${Key}`]: Modals[Key] extends { close: infer Close }
    ? Dispatching<Close>
    : never;
};

type FormMembers<Form, Options> = Form extends BoundForm
  ? FormProps<Parameters<ReturnType<Form['submitExt']>>[0]> & {
      formError: ReturnType<Form['formError']>;
      /**
       * True while a press would send nothing: a submit is running, or the app finds out whether one was carried out whose
       * answer was lost. Every button that submits the form takes it: `loading={formBusy}`.
       */
      formBusy: boolean;
      /** True only while a submit is running. For what is locked meanwhile, such as the fields. */
      formSubmitting: boolean | undefined;
      formReset(): void;
      formChangeField: Dispatching<Form['formChangeField']>;
      formChange: Dispatching<Form['formChange']>;
      formInitialize: Dispatching<Form['formInitialize']>;
      onSubmit: Dispatching<Form['submit']>;
      customSubmit: Dispatching<Form['submit']>;
    } & (Options extends { includeFormValues: false }
        ? Absent
        : { formValues: NonNullable<ReturnType<Form['formValues']>> })
  : Absent;

/** The type of a `rawForm`'s values, if it has a selector `formValues` to take it from. */
type RawFields<Form> = Form extends { formValues(state: StoreState): infer Fields }
  ? Fields
  : FormValues;

type Loading<Options> = Options extends { fetch: object } | { collections: object }
  ? { __global_network_state: ReturnType<typeof networkStateHandler.selector> }
  : Absent;

type Member<Options, Name extends string> = Options extends { readonly [Key in Name]: infer Value }
  ? Value
  : Absent;

/** The properties that a screen gets because of its options. Those from its parent are added to them. */
export type BoundProps<Options extends ConnectOptions> = Selected<Member<Options, 'selectors'>> &
  Dispatchers<Member<Options, 'dispatch'>> &
  Fetched<Member<Options, 'fetch'>> &
  Collected<Member<Options, 'collections'>> &
  Windows<Member<Options, 'modals'>> &
  FormMembers<Member<Options, 'form'>, Options> &
  (Options extends { rawForm: infer Form } ? FormProps<RawFields<Form>> : Absent) &
  Loading<Options> & {
    /** True once everything is loaded and no request is running. A failed item of a collection counts as loaded. */
    fetchingReady: boolean;
    load: ScreenLoad;
  };
