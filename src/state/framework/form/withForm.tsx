import {
  createContext,
  memo,
  useContext,
  useLayoutEffect,
  useMemo,
  useState,
  type ComponentType,
} from 'react';
import { useSelector, useStore } from 'react-redux';
import type { Dispatch } from 'redux';

import { KeeperContext } from '#/utils/KeeperContext';
import { useDataRef } from '#/utils/useDataRef';

import type { StoreState } from '../types';

import { fieldNames, type FieldName, type FieldPath } from './fields';
import type { FormConfig } from './formChecks';
import { beginSubmit, fillForm, mountForm, unmountForm } from './formState';
import { isFormValid, selectForm, selectFormStatus, type FormStatus } from './selectors';
import type { FormValues } from './values';

/** The name of the form around a field. */
export const FormContext = createContext<string | undefined>(undefined);

/** What is done with the values of a form that passed its check. */
export type SubmitForm<Fields = FormValues> = (
  values: Fields,
  dispatch: Dispatch,
  props: object,
) => unknown;

/**
 * Checks the form, shows what is wrong, and submits when nothing is. As a press handler it uses the screen's `onSubmit`;
 * called with a function it gives a press handler that uses that one.
 */
export type HandleSubmit<Fields = FormValues> = {
  (submit: SubmitForm<Fields>): () => void;
  (event?: object): void;
};

export type FormProps<Fields = FormValues> = FormStatus & {
  handleSubmit: HandleSubmit<Fields>;
  /** Gives the name of a field of this form: `<TextInputField name={field('email')} />`. */
  field: (path: FieldPath<Fields>) => FieldName;
};

type Options = {
  config: FormConfig;
  /** The form outlives the screen. */
  isPartial: boolean;
  /** A submit is under way: whatever is pressed now was meant for that one. */
  isBusy?: (state: StoreState) => boolean;
};

type Given = { initialValues?: FormValues | null; onSubmit?: SubmitForm };

/** Keeps a form for as long as its screen; gives whether it is there. */
function useForm(form: string, isOwner: boolean, initial?: FormValues | null): boolean {
  const { dispatch, getState } = useStore<StoreState>();
  const [isMounted, setMounted] = useState(false);
  const keeper = useContext(KeeperContext);
  useLayoutEffect(() => {
    const begin = () => {
      dispatch(mountForm(form, isOwner));
      return () => void dispatch(unmountForm(form, isOwner));
    };
    // A window may hide, and take the screen away with it: the form stays until the window is closed.
    const release = isOwner ? keeper?.keep(form, begin) : undefined;
    const end = begin();
    // eslint-disable-next-line react/set-state-in-effect -- nothing may be drawn before the form is there
    setMounted(true);
    return () => {
      end();
      release?.();
    };
  }, [dispatch, form, isOwner, keeper]);

  // What a form begins with may come later than its screen, and an account's reset takes it away.
  const hasBegun =
    useSelector((state: StoreState) => selectForm(state, form)?.initial) !== undefined;
  useLayoutEffect(() => {
    // The store is asked as well: a screen that this one replaces has taken its form away since the drawing.
    const isThere = hasBegun && selectForm(getState(), form)?.initial !== undefined;
    if (!isThere && initial) {
      dispatch(fillForm(form, initial));
    }
  }, [dispatch, form, getState, hasBegun, initial]);
  return isMounted;
}

const field = fieldNames<FormValues>();

/** Binds whatever it wraps to a form of the store. */
export function withForm(
  Inner: ComponentType<object>,
  { config, isPartial, isBusy = () => false }: Options,
) {
  const { form } = config;

  function useHandleSubmit(props: Given) {
    const store = useStore<StoreState>();
    const latest = useDataRef(props);
    return useMemo(() => {
      const run = (submit?: SubmitForm) => {
        if (isBusy(store.getState())) {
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
    const isMounted = useForm(form, !isPartial, initial);
    const status = useSelector((state: StoreState) => selectFormStatus(state, form));
    const handleSubmit = useHandleSubmit(props);
    // The first drawing is left out: it would show a form without its values.
    return isMounted ? (
      <FormContext value={form}>
        <Bound {...props} {...status} handleSubmit={handleSubmit} field={field} />
      </FormContext>
    ) : null;
  };
}
