import { useContext, useLayoutEffect, useMemo } from 'react';
import { shallowEqual, useSelector, useStore } from 'react-redux';

import { useDataRef } from '#/utils/useDataRef';

import type { StoreState } from '../store/types';

import type { FieldName } from './fields';
import { changeForm, mountField, touchField, unmountField, visitField } from './formState';
import { selectField } from './selectors';
import { FormContext } from './withForm';

/** The name of a field, and the functions that convert its value or are called when something happens to it. */
export type FieldOptions = {
  name: FieldName;
  /** Turns the stored value into the one that the control shows. */
  format?(value: unknown): unknown;
  /** Turns the value that the control reports into the one to store. */
  parse?(value: unknown): unknown;
  /** Corrects the parsed value before it is stored, for example to keep it within its limits. */
  normalize?(value: unknown): unknown;
  /** Called just before a new value is stored. Whatever it changes in the form, the new value is stored after that. */
  onChange?(value: unknown): void;
  onFocus?(): void;
  onBlur?(): void;
};

/** Binds a control to a field of the form around it. */
export function useField(options: FieldOptions) {
  const form = useContext(FormContext);
  if (form === undefined) {
    throw new Error(`The field "${options.name}" stands outside any form.`);
  }
  const { name, format } = options;
  const { dispatch } = useStore();
  const { value, ...state } = useSelector(
    (store: StoreState) => selectField(store, form, name),
    shallowEqual,
  );

  useLayoutEffect(() => {
    dispatch(mountField(form, name));
    return () => void dispatch(unmountField(form, name));
  }, [dispatch, form, name]);

  const latest = useDataRef(options);
  const handlers = useMemo(() => {
    const read = (reported: unknown) => {
      const { parse, normalize } = latest.current;
      const parsed = parse ? parse(reported) : reported;
      return normalize ? normalize(parsed) : parsed;
    };
    const store = (next: unknown) => dispatch(changeForm(form, name, next));
    return {
      onChange: (reported: unknown) => {
        const next = read(reported);
        latest.current.onChange?.(next);
        store(next);
      },
      onFocus: () => {
        dispatch(visitField(form, name));
        latest.current.onFocus?.();
      },
      /** A control may pass its value when it loses the focus. Without one, the stored value stays. */
      onBlur: (reported?: unknown) => {
        if (reported !== undefined) {
          store(read(reported));
        }
        dispatch(touchField(form, name));
        latest.current.onBlur?.();
      },
    };
  }, [dispatch, form, latest, name]);

  return { ...state, ...handlers, name, value: format ? format(value) : (value ?? '') };
}
