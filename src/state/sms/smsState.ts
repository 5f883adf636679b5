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
import { createUpdateAction } from '../framework/store/objectHandler';

export const PREFIX = 'sms';

/** The state of the window that asks for an SMS code. It is empty while no code is asked for. */
export type SmsState = {
  isOpen?: boolean;
  /** The phone number to which the code was sent. */
  phone?: string;
  smsId?: SmsId;
  /** True while a code is being verified or a new one is being sent. */
  loading?: boolean;
  error?: string;
};

export const smsHandler = objectHandler<SmsState, 'sms'>(PREFIX, 'sms');

export const getSmsState = smsHandler.selector;

/** Whether a text can be a code: four or eight digits. Codes of the platform's testers begin with the letter "j". */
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

// The answers of the window. The dialog listens to them only while it waits for a code.
export const SUBMIT = createType(PREFIX, 'SUBMIT');
export const CLOSE = createType(PREFIX, 'CLOSE');
export const RETRY = createType(PREFIX, 'RETRY');

export const confirmSmsDialog = createUpdateAction<FormValues>(SUBMIT);
export const closeSmsDialog = () => ({ type: CLOSE });
export const retrySmsDialog = () => ({ type: RETRY });

/** Removes the error about the last code as soon as the investor types another one. */
export const onTyping = onEvery(FORM_CHANGED, (action: { form?: string }) =>
  change((state) =>
    action.form === PREFIX && getSmsState(state).error
      ? smsHandler.update({ error: undefined })
      : undefined,
  ),
);
