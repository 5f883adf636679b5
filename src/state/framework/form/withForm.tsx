import {
  createContext,
  memo,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
  type ComponentType,
} from 'react';
import { shallowEqual, useSelector, useStore } from 'react-redux';
import type { Dispatch } from 'redux';

import { KeeperContext } from '#/utils/KeeperContext';
import { useDataRef } from '#/utils/useDataRef';

import type { StoreState } from '../store/types';

import { fieldNames, type FieldName, type FieldPath } from './fields';
import type { FormConfig } from './formChecks';
import type { FormItem } from './formRecord';
import { beginSubmit, EMPTY_FORM, fillForm, mountForm, openForm, unmountForm } from './formState';
import { isFormValid, selectForm, selectFormStatus, type FormStatus } from './selectors';
import type { FormValues } from './values';

/** The name of the form around a field. */
export const FormContext = createContext<string | undefined>(undefined);

/** Submits the values of a form. It is only called when the form's check has found no errors. */
export type SubmitForm<Fields = FormValues> = (
  values: Fields,
  dispatch: Dispatch,
  props: object,
) => unknown;

/**
 * Submits the form if it has no errors, and shows them otherwise. As a press handler, `handleSubmit` calls the screen's
 * `onSubmit`. `handleSubmit(send)` returns a press handler that calls `send` in its place.
 */
type HandleSubmit<Fields = FormValues> = {
  (submit: SubmitForm<Fields>): () => void;
  (event?: object): void;
};

export type FormProps<Fields = FormValues> = FormStatus & {
  /**
   * The one message for `<FormAlert>`: what came of the last submit (`formError`), or what has been wrong with the whole form
   * since (`error`).
   */
  formAlert: string | undefined;
  handleSubmit: HandleSubmit<Fields>;
  /** Returns the name of a field of this form: `<TextInputField name={field('email')} />`. */
  field: (path: FieldPath<Fields>) => FieldName;
};

type Options = {
  config: FormConfig;
  /** True if the form keeps its values when the screen is closed. */
  isPartial: boolean;
  /** True while a submit is running. Further presses are ignored then, so that nothing is sent twice. */
  isBusy?: (state: StoreState, props: object) => boolean;
  /** Returns the key of the thing that the form acts on, if it is one of many. */
  itemOf?: (props: object) => FormItem | undefined;
};

type Given = {
  initialValues?: FormValues | null;
  onSubmit?: SubmitForm;
  /** The error of the last submit. A form without a handler has none. */
  formError?: string | null;
};

type Binding = {
  form: string;
  isOwner: boolean;
  item: FormItem | undefined;
  initial?: FormValues | null;
};

/**
 * Mounts a form together with its screen, and gives it its initial values. Returns false until the form is mounted. When
 * the screen goes over to another item, the form begins anew.
 */
function useForm({ form, isOwner, item, initial }: Binding): boolean {
  const { dispatch, getState } = useStore<StoreState>();
  const [isMounted, setMounted] = useState(false);
  const keeper = useContext(KeeperContext);
  useLayoutEffect(() => {
    const begin = () => {
      const { owners, guests } = selectForm(getState(), form) ?? EMPTY_FORM;
      if (owners + guests === 0) {
        dispatch(openForm(form));
      }
      dispatch(mountForm(form, isOwner));
      return () => void dispatch(unmountForm(form, isOwner));
    };
    // A window that hides unmounts its content. The window's keeper (see KeeperContext) holds the form meanwhile.
    const release = keeper?.keep(JSON.stringify([form, item, isOwner]), begin);
    const end = begin();
    // eslint-disable-next-line react/set-state-in-effect -- the form has to be mounted before the screen is drawn
    setMounted(true);
    return () => {
      end();
      release?.();
    };
  }, [dispatch, form, getState, isOwner, item, keeper]);

  // Initial values may arrive later than the screen, and an account reset removes them.
  const hasBegun =
    useSelector((state: StoreState) => selectForm(state, form)?.initial) !== undefined;
  useLayoutEffect(() => {
    // `hasBegun` may be outdated: if this screen has just replaced another one, that one has emptied the form since.
    const isThere = hasBegun && selectForm(getState(), form)?.initial !== undefined;
    if (!isThere && initial) {
      dispatch(fillForm(form, initial));
    }
  }, [dispatch, form, getState, hasBegun, initial]);
  return isMounted;
}

/**
 * Returns the latest of the two messages. A mistake that the investor has made since the last submit counts more than what came
 * of that: it is the reason why they can't submit now.
 */
function useLatestMessage(formError: string | null | undefined, error: string | undefined) {
  const [submitted, setSubmitted] = useState({ formError, error });
  if (submitted.formError !== formError) {
    setSubmitted({ formError, error });
  }
  return (submitted.error !== error && error) || formError || error;
}

const field = fieldNames<FormValues>();

/** Wraps a component in a form, to which all fields inside belong. The component gets `FormProps`. */
export function withForm(
  Inner: ComponentType<object>,
  { config, isPartial, isBusy = () => false, itemOf = () => undefined }: Options,
) {
  const { form } = config;

  function useHandleSubmit(props: Given) {
    const store = useStore<StoreState>();
    const latest = useDataRef(props);
    return useMemo(() => {
      const run = (submit?: SubmitForm) => {
        if (isBusy(store.getState(), latest.current)) {
          return;
        }
        store.dispatch(beginSubmit(form));
        const state = store.getState();
        if (isFormValid(state, form)) {
          submit?.(selectForm(state, form)?.values ?? {}, store.dispatch, latest.current);
        }
      };
      return ((given?: unknown) =>
        typeof given === 'function'
          ? () => run(given as SubmitForm)
          : run(latest.current.onSubmit)) as HandleSubmit;
    }, [store, latest]);
  }

  const Bound = memo(Inner) as ComponentType<Given & FormProps>;

  return function Form(props: Given) {
    const initial = 'initialValues' in props ? props.initialValues : config.initialValues;
    const isMounted = useForm({ form, isOwner: !isPartial, item: itemOf(props), initial });
    const status = useSelector((state: StoreState) => selectFormStatus(state, form), shallowEqual);
    const handleSubmit = useHandleSubmit(props);
    const formAlert = useLatestMessage(props.formError, status.error);
    // Nothing is drawn until the form is mounted, because the fields would have no values yet.
    return isMounted ? (
      <FormContext value={form}>
        <Bound
          {...props}
          {...status}
          formAlert={formAlert}
          handleSubmit={handleSubmit}
          field={field}
        />
      </FormContext>
    ) : null;
  };
}
