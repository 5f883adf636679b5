import type { SmsId } from '#/api/signIn';

import {
  change,
  createType,
  FORM_CHANGED,
  objectHandler,
  onEvery,
  type StoreState,
} from '../framework';
import { declareForm, type FormConfig } from '../framework/form/formChecks';
import { EMPTY_FORM } from '../framework/form/formState';
import { selectForm } from '../framework/form/selectors';
import type { FormValues } from '../framework/form/values';
import { createUpdateAction } from '../framework/objectHandler';

export const PREFIX = 'sms';

/** The window that asks for a code; empty while none is asked for. */
export type SmsState = {
  isOpen?: boolean;
  /** Where the code went. */
  phone?: string;
  smsId?: SmsId;
  /** A code is being verified. */
  loading?: boolean;
  error?: string;
};

export const smsHandler = objectHandler<SmsState, 'sms'>(PREFIX, 'sms');

export const getSmsState = smsHandler.selector;

/** Four digits, or eight; whoever tests the platform has codes that begin with a letter. */
const isCode = (text: unknown) =>
  typeof text === 'string' && /^(\d{4}|\d{8}|j.*)$/s.test(text.trim());

const config: FormConfig = {
  form: PREFIX,
  validate: ({ code }) => (isCode(code) ? {} : { code: true }),
};
declareForm(config, PREFIX);

/** The form that the code is typed into. */
export const form = {
  ...config,
  formValues: (state: StoreState) => selectForm(state, PREFIX)?.values ?? EMPTY_FORM.values,
};

// How the window answers the dialog, which hears it only while it waits for a code.
export const SUBMIT = createType(PREFIX, 'SUBMIT');
export const CLOSE = createType(PREFIX, 'CLOSE');
export const RETRY = createType(PREFIX, 'RETRY');

export const confirmSmsDialog = createUpdateAction<FormValues>(SUBMIT);
export const closeSmsDialog = () => ({ type: CLOSE });
export const retrySmsDialog = () => ({ type: RETRY });

/** What was wrong with the last code is no longer true of the next one. */
export const onTyping = onEvery(FORM_CHANGED, (action: { form?: string }) =>
  change((state) =>
    action.form === PREFIX && getSmsState(state).error
      ? smsHandler.update({ error: undefined })
      : undefined,
  ),
);
