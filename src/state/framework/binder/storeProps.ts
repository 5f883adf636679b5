import type { Store, UnknownAction } from 'redux';

import { networkStateHandler } from '../loading/globalFetchState';
import type { StoreState } from '../store/types';

import type { ConnectOptions } from './options';

type Selectors = Record<string, (state: StoreState) => unknown>;
type Creators = Record<string, (...args: never[]) => UnknownAction>;

/** The property by which a screen notices a global reset. */
export const NETWORK_STATE = '__global_network_state';

const entriesOf = <Member>(members: Readonly<Record<string, Member>> = {}) =>
  Object.entries(members);

/** Collects the selectors of all properties that a screen reads from the store. */
export function gatherSelectors(options: ConnectOptions): Selectors {
  const { selectors, fetch, collections, form, includeFormValues = true } = options;
  const gathered: Selectors = { ...selectors };
  for (const [key, handler] of entriesOf(fetch)) {
    gathered[`fetch_${key}_state`] = handler.state;
  }
  for (const [key, { handler }] of entriesOf(collections)) {
    gathered[`fetch_collection_${key}_state`] = handler.internalSelector;
    gathered[`collection_${key}`] = handler.selector;
  }
  if (entriesOf(fetch).length + entriesOf(collections).length > 0) {
    gathered[NETWORK_STATE] = networkStateHandler.selector;
  }
  if (form) {
    gathered.formError = form.formError;
    gathered.formSubmitting = form.formSubmitting;
    gathered.formBusy = form.formBusy;
    if (includeFormValues) {
      gathered.formValues = form.formValues;
    }
  }
  return gathered;
}

/** Selects how the last submit went for the item that the screen shows, if its form acts on one of many. */
export function selectItemProgress(
  { form, formItem }: ConnectOptions,
  state: StoreState,
  props: object,
) {
  if (!form || !formItem) {
    return undefined;
  }
  const item = formItem(props as never);
  return {
    formError: form.formError(state, item),
    formSubmitting: form.formSubmitting(state, item),
    formBusy: form.formBusy(state, item),
  };
}

/** Collects the action creators of all properties that dispatch an action. */
function gatherCreators({ dispatch, fetch, collections, modals, form }: ConnectOptions): Creators {
  const gathered: Creators = { ...dispatch };
  for (const [key, handler] of entriesOf(fetch)) {
    gathered[`fetch_${key}`] = () => handler.fetch();
  }
  for (const [key, { handler }] of entriesOf(collections)) {
    gathered[`fetch_collection_${key}`] = (source: never) => handler.fetch(source);
  }
  for (const [key, { open, close }] of entriesOf(modals)) {
    gathered[`open_${key}`] = open;
    gathered[`close_${key}`] = close;
  }
  if (form) {
    const { formReset, formChangeField, formChange, formInitialize } = form;
    Object.assign(gathered, { formReset, formChangeField, formChange, formInitialize });
  }
  return gathered;
}

/** True for the event that React Native passes to a press handler. It must not get into an action. */
const isPress = (value: unknown) =>
  typeof value === 'object' && value !== null && 'nativeEvent' in value;

export function bindCreators(options: ConnectOptions, store: Store<StoreState>) {
  const { form, formItem } = options;
  const bind =
    (create: Creators[string]) =>
    (...args: never[]) =>
      void store.dispatch(create(...args.filter((arg) => !isPress(arg))));
  const bound = entriesOf(gatherCreators(options)).map(([name, create]) => [name, bind(create)]);
  const props = Object.fromEntries(bound) as Record<string, () => void>;
  if (!form) {
    return props;
  }
  const submit = bind(form.submit);
  /**
   * Does nothing while a submit is running: a second quick press may come before the button is drawn as disabled. A form
   * with items sees to that by itself, since another item may be submitted meanwhile.
   */
  const submitOnce = (values: never) => {
    if (formItem || !form.formSubmitting(store.getState())) {
      submit(values);
    }
  };
  return { ...props, onSubmit: submitOnce, customSubmit: submitOnce };
}
