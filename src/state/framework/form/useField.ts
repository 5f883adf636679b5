import { useContext, useLayoutEffect, useMemo } from 'react';
import { shallowEqual, useSelector, useStore } from 'react-redux';

import { useDataRef } from '#/utils/useDataRef';

import type { StoreState } from '../types';

import type { FieldName } from './fields';
import { changeForm, mountField, touchField, unmountField, visitField } from './formState';
import { selectField } from './selectors';
import { FormContext } from './withForm';

/** What a field does with its value on the way to its control and back, and whom it tells. */
export type FieldOptions = {
  name: FieldName;
  /** The stored value as the control takes it. */
  format?(value: unknown): unknown;
  /** What the control reports becomes what is stored: first parsed, then normalized. */
  parse?(value: unknown): unknown;
  normalize?(value: unknown): unknown;
  /** Hears of a new value just before it is stored: whatever it does to the form, this value stands. */
  onChange?(value: unknown): void;
  onFocus?(): void;
  onBlur?(): void;
};

/** Binds a control to a place of the form around it. */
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
      /** A control may report its value once more with the blur; without one, the stored value stays. */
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
