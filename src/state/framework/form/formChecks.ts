import type { Middleware, UnknownAction } from 'redux';

import { log } from '#/log';
import { equals } from '#/utils/equals';

import type { StoreState } from '../store/types';

import {
  BEGIN_SUBMIT,
  CHANGE,
  CHECK,
  FILL,
  INITIALIZE,
  MOUNT,
  RESET,
  showMessages,
} from './formState';
import { FORM_ERROR, UNEXPECTED_FAILURE, type FormMessages } from './messages';
import { selectForm } from './selectors';
import type { FormValues } from './values';

/** Checks a form's values and returns its error messages. An empty record means that there are no errors. */
export type FormCheck = (values: FormValues, state?: StoreState) => FormMessages;

/** The declaration of a form, which a screen is then bound to. */
export type FormConfig = {
  /** The form's name. No other form of the app may have it. */
  readonly form: string;
  readonly validate?: FormCheck;
  /** The values that the form begins with, unless its screen gets `initialValues` from its parent. */
  readonly initialValues?: FormValues;
};

type Declaration = { validate?: FormCheck; owner?: string };

const declarations = new Map<string, Declaration>();

/**
 * Registers the check of a form. `owner` is the prefix of its state module, and decides whether an account reset
 * empties the form: only the forms of the device's modules are left alone.
 */
export function declareForm({ form, validate }: FormConfig, owner?: string) {
  declarations.set(form, { owner: owner ?? declarations.get(form)?.owner, validate });
}

export const ownerOf = (form: string) => declarations.get(form)?.owner;

function check(form: string, values: FormValues, state: StoreState): FormMessages {
  try {
    return declarations.get(form)?.validate?.(values, state) ?? {};
  } catch (error) {
    // A check that crashes counts as an error, so that unchecked values are never sent.
    log.error(`FORM ${form} check failed`, error);
    return { [FORM_ERROR]: UNEXPECTED_FAILURE };
  }
}

const CHECKED = new Set([CHANGE, INITIALIZE, RESET, MOUNT, FILL, BEGIN_SUBMIT, CHECK]);

/**
 * Checks a form after every action that may have changed its values, before any task gets that action. The reducer
 * can't do this, because a check may write to the log or read other parts of the store.
 */
export const checkForms: Middleware<unknown, StoreState> = (store) => (next) => (action) => {
  const result = next(action);
  const { type, form } = action as UnknownAction & { form: string };
  if (CHECKED.has(type)) {
    const state = store.getState();
    const record = selectForm(state, form);
    const messages = record && check(form, record.values, state);
    if (messages && !equals(messages, record.messages)) {
      next(showMessages(form, messages));
    }
  }
  return result;
};
