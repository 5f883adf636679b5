import { createSelector } from 'reselect';

import { equals } from '#/utils/equals';

import type { StoreState } from '../types';

import { EMPTY_FORM, PREFIX, type Forms, type FormState } from './formState';
import { FORM_ERROR, hasMessage, messageAt } from './messages';
import { getAt } from './values';

export const selectForm = (state: StoreState, form: string): FormState | undefined =>
  (state[PREFIX] as Forms | undefined)?.[form];

const isPristine = ({ values, initial = EMPTY_FORM.values }: FormState) => equals(values, initial);

/**
 * Only the check's own findings hold a submit back, and only where the investor can see and mend them: not what the
 * server said of the last try, nor a field that isn't on the screen.
 */
const isSound = ({ messages, fields }: FormState) =>
  !hasMessage(messages, FORM_ERROR) &&
  !Object.entries(fields).some(([name, { mounted }]) => mounted > 0 && hasMessage(messages, name));

/** How a form stands, as its screen is told. */
const describe = createSelector([(form: FormState) => form], (form) => {
  const valid = isSound(form);
  const pristine = isPristine(form);
  return {
    valid,
    invalid: !valid,
    pristine,
    dirty: !pristine,
    /** What concerns the whole form: the server's words, else the check's. */
    error: messageAt(form.refusal, FORM_ERROR) ?? messageAt(form.messages, FORM_ERROR),
  };
});

export const selectFormStatus = (state: StoreState, form: string) =>
  describe(selectForm(state, form) ?? EMPTY_FORM);

export type FormStatus = ReturnType<typeof selectFormStatus>;

export const isFormValid = (state: StoreState, form: string) => selectFormStatus(state, form).valid;

/** What the server found wrong with the last submit, by the names of the fields. */
export const selectRefusal = (state: StoreState, form: string) =>
  (selectForm(state, form) ?? EMPTY_FORM).refusal;

export function selectField(state: StoreState, form: string, name: string) {
  const { values, initial, fields, messages, refusal } = selectForm(state, form) ?? EMPTY_FORM;
  const { touched = false, visited = false } = fields[name] ?? {};
  const value = getAt(values, name);
  return {
    value,
    error: messageAt(refusal, name) ?? messageAt(messages, name),
    // What the server says is shown at once, also under a field that has just come.
    touched: touched || hasMessage(refusal, name),
    visited,
    invalid: hasMessage(refusal, name) || hasMessage(messages, name),
    pristine: equals(value, getAt(initial, name)),
  };
}
