import type { UnknownAction } from 'redux';

import type { FetchState } from '../fetchState';
import type { FormConfig } from '../form/formChecks';
import type { FormSubmitState } from '../form/formSubmit';
import type { FormValues } from '../form/values';
import type { FormProps, SubmitForm } from '../form/withForm';
import type { networkStateHandler } from '../globalFetchState';
import type { StoreState } from '../types';

import type { ScreenLoad } from './useLoads';

/** Any action creator: methods, unlike functions, leave open what they take. */
type Creator = { create(...args: never[]): UnknownAction }['create'];

/** What the server answers, as a screen loads it: an API resource, a chart, a paged list. */
export type LoadedHandler = {
  fetch(): UnknownAction;
  fetchUpdate(): UnknownAction;
  state(state: StoreState): FetchState;
  showLast(state: StoreState): StoreState;
  isLoaded(state: StoreState): boolean;
};

export type Source = string | number;

type ItemState = { fetching?: boolean; error?: string };

export type LoadedCollection = {
  fetch(source: never): UnknownAction;
  fetchUpdate(source: never): UnknownAction;
  selector(state: StoreState): Readonly<Record<string, unknown>>;
  internalSelector(state: StoreState): Readonly<Record<string, ItemState>>;
  showLast(state: StoreState): StoreState;
  isLoaded(state: StoreState, source: never): boolean;
};

type SourceSelector = {
  select(props: never, params: Readonly<Record<string, unknown>>): Source | null | undefined;
}['select'];

export type CollectionBinding<Handler extends LoadedCollection = LoadedCollection> = {
  readonly handler: Handler;
  readonly sourceSelector: SourceSelector;
};

/** Says which item of a collection a screen shows, by the screen's properties and the parameters of its route. */
export const setupCollection = <Handler extends LoadedCollection, Props>(
  handler: Handler,
  sourceSelector: (
    props: Props,
    params: Readonly<Record<string, unknown>>,
  ) => Parameters<Handler['fetch']>[0] | null | undefined,
): CollectionBinding<Handler> => ({ handler, sourceSelector });

export type BoundForm = {
  readonly form: FormConfig;
  submit: Creator;
  submitExt(value: unknown, key?: string): SubmitForm<never>;
  formReset(): UnknownAction;
  formChangeField: Creator;
  formChange: Creator;
  formInitialize: Creator;
  formValues(state: StoreState): object | undefined;
  formError(state: StoreState): FormSubmitState['error'];
  formSubmitting(state: StoreState): boolean | undefined;
};

type Members<Value> = Readonly<Record<string, Value>>;

/** Everything that a screen has to do with the store. */
export type ConnectOptions = {
  /** Properties that hold what a selector gives. */
  readonly selectors?: Members<(state: StoreState) => unknown>;
  /** Properties that dispatch the action of a creator. */
  readonly dispatch?: Members<Creator>;
  /** What the screen loads when it comes, and again after a global reset. */
  readonly fetch?: Members<LoadedHandler>;
  /** While it gives false, nothing is loaded. */
  readonly fetchWhen?: { when(props: never): boolean | undefined }['when'];
  /** Of each collection, the item that the screen shows. */
  readonly collections?: Members<CollectionBinding>;
  readonly modals?: Members<{ open: Creator; close: Creator }>;
  readonly form?: BoundForm;
  /** A form that no handler submits. */
  readonly rawForm?: FormConfig;
  /** With `form`: the screen is drawn anew at every change of a value. */
  readonly includeFormValues?: boolean;
  /** The form's values outlive the screen. */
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

/** A form that no handler submits may tell the type of its values by a selector. */
type RawFields<Form> = Form extends { formValues(state: StoreState): infer Fields }
  ? Fields
  : FormValues;

type Loading<Options> = Options extends { fetch: object } | { collections: object }
  ? { __global_network_state: ReturnType<typeof networkStateHandler.selector> }
  : Absent;

type Member<Options, Name extends string> = Options extends { readonly [Key in Name]: infer Value }
  ? Value
  : Absent;

/** The properties that a screen gets by its options, besides those that its parent gives. */
export type BoundProps<Options extends ConnectOptions> = Selected<Member<Options, 'selectors'>> &
  Dispatchers<Member<Options, 'dispatch'>> &
  Fetched<Member<Options, 'fetch'>> &
  Collected<Member<Options, 'collections'>> &
  Windows<Member<Options, 'modals'>> &
  FormMembers<Member<Options, 'form'>, Options> &
  (Options extends { rawForm: infer Form } ? FormProps<RawFields<Form>> : Absent) &
  Loading<Options> & {
    /** Everything that the screen loads is here, and nothing of it is being loaded again. */
    fetchingReady: boolean;
    load: ScreenLoad;
  };
