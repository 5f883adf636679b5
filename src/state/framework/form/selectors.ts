import { createSelector } from 'reselect';

import { equals } from '#/utils/equals';

import type { StoreState } from '../store/types';
import { whenAsked } from '../store/whenAsked';

import { EMPTY_FORM, isRefusalShown, PREFIX, type Forms, type FormState } from './formState';
import { FORM_ERROR, hasMessage, messageAt } from './messages';
import { getAt } from './values';

export const selectForm = (state: StoreState, form: string): FormState | undefined =>
  (state[PREFIX] as Forms | undefined)?.[form];

const isPristine = ({ values, initial = EMPTY_FORM.values }: FormState) => equals(values, initial);

/**
 * True if the form may be submitted. An error prevents that only if the form's own check has found it, for the whole
 * form or for a field on the screen: the investor couldn't correct any other field.
 */
const isSound = ({ messages, fields }: FormState) =>
  !hasMessage(messages, FORM_ERROR) &&
  !Object.entries(fields).some(([name, { mounted }]) => mounted > 0 && hasMessage(messages, name));

/** Returns the status of a form, which its screen gets as properties. */
const describe = whenAsked(() =>
  createSelector([(form: FormState) => form], (form) => {
    const valid = isSound(form);
    const pristine = isPristine(form);
    return {
      valid,
      invalid: !valid,
      pristine,
      dirty: !pristine,
      /** The message for the whole form: the platform's, or else that of the form's check. */
      error: messageAt(form.refusal, FORM_ERROR) ?? messageAt(form.messages, FORM_ERROR),
    };
  }),
);

export const selectFormStatus = (state: StoreState, form: string) =>
  describe(selectForm(state, form) ?? EMPTY_FORM);

export type FormStatus = ReturnType<typeof selectFormStatus>;

export const isFormValid = (state: StoreState, form: string) => selectFormStatus(state, form).valid;

/** True if a field of the form shows what the platform said of it, or has shown that until a value was changed. */
export const isRefusalExplained = (state: StoreState, form: string) =>
  isRefusalShown(selectForm(state, form) ?? EMPTY_FORM);

export function selectField(state: StoreState, form: string, name: string) {
  const { values, initial, fields, messages, refusal } = selectForm(state, form) ?? EMPTY_FORM;
  const { touched = false, visited = false } = fields[name] ?? {};
  const value = getAt(values, name);
  return {
    value,
    error: messageAt(refusal, name) ?? messageAt(messages, name),
    // Only a touched field shows its error. The platform's errors are shown at once, even if the field has just
    // appeared.
    touched: touched || hasMessage(refusal, name),
    visited,
    invalid: hasMessage(refusal, name) || hasMessage(messages, name),
    pristine: equals(value, getAt(initial, name)),
  };
}
