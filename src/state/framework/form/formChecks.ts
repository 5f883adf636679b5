import type { Middleware, UnknownAction } from 'redux';

import { log } from '#/log';
import { equals } from '#/utils/equals';

import type { StoreState } from '../types';

import { BEGIN_SUBMIT, CHANGE, FILL, INITIALIZE, MOUNT, RESET, showMessages } from './formState';
import { FORM_ERROR, UNEXPECTED_FAILURE, type FormMessages } from './messages';
import { selectForm } from './selectors';
import type { FormValues } from './values';

/** Gives what is wrong with the values; an empty record means nothing is. */
export type FormCheck = (values: FormValues) => FormMessages;

/** A form as a state module declares it, and a screen is bound to it. */
export type FormConfig = {
  /** The form's name. */
  readonly form: string;
  readonly validate?: FormCheck;
  readonly initialValues?: FormValues;
};

type Declaration = { validate?: FormCheck; owner?: string };

const declarations = new Map<string, Declaration>();

/** Makes a form's check known. `owner` is the prefix of its state module: the form's values belong to whom that does. */
export function declareForm({ form, validate }: FormConfig, owner?: string) {
  declarations.set(form, { owner: owner ?? declarations.get(form)?.owner, validate });
}

export const ownerOf = (form: string) => declarations.get(form)?.owner;

function check(form: string, values: FormValues): FormMessages {
  try {
    return declarations.get(form)?.validate?.(values) ?? {};
  } catch (error) {
    // Nothing unchecked is sent.
    log.error(`FORM ${form} check failed`, error);
    return { [FORM_ERROR]: UNEXPECTED_FAILURE };
  }
}

const CHECKED = new Set([CHANGE, INITIALIZE, RESET, MOUNT, FILL, BEGIN_SUBMIT]);

/**
 * Checks a form whenever its values may have changed, before anybody else hears of the action. It can't be the
 * reducer's work: some checks look at other parts of the store.
 */
export const checkForms: Middleware<unknown, StoreState> = (store) => (next) => (action) => {
  const result = next(action);
  const { type, form } = action as UnknownAction & { form: string };
  if (CHECKED.has(type)) {
    const state = selectForm(store.getState(), form);
    const messages = state && check(form, state.values);
    if (messages && !equals(messages, state.messages)) {
      next(showMessages(form, messages));
    }
  }
  return result;
};
