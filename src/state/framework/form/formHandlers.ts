import type { Dispatch, UnknownAction } from 'redux';

import { createType } from '../createType';
import { call, put } from '../effects';
import { onEvery, type Listener } from '../listeners';
import { modalHandler } from '../modalHandler';
import { createUpdateAction, objectHandler } from '../objectHandler';
import type { DataOf } from '../simpleApiHandler';
import type { Selector, Step, StoreState } from '../types';

import { declareForm, type FormConfig } from './formChecks';
import { changeForm, initializeForm, resetForm } from './formState';
import { createFormSubmitSaga, type FormHandlerOptions, type FormSubmitState } from './formSubmit';
import { selectForm } from './selectors';
import { createFormValidate, type FormValidation } from './validation';
import type { FormValues } from './values';

/** Where a form keeps how its submits go. */
type RecordHandler = {
  update(fields?: object): UnknownAction;
  selector: Selector<FormSubmitState | undefined>;
  effects?: readonly Listener[];
};

type Outcome<Payload> = { values: { values: Payload } };

/** Ties a form to the store: its check, its submit, and how that went. Also runs any single operation of the server's. */
export function simpleFormHandler<
  Answer extends object,
  Body = FormValues,
  Values = Body,
  Data = DataOf<Answer>,
  Name extends string = string,
  Handler extends object = ReturnType<typeof objectHandler<FormSubmitState<Data>, Name>>,
>(
  prefix: string,
  name: Name,
  validation: FormValidation | undefined,
  options: FormHandlerOptions<Values, Body, Answer, Data>,
  { handler, initialValues = {} }: { handler?: Handler; initialValues?: FormValues } = {},
) {
  const NAME = name.toUpperCase();
  const formName = `${prefix}_${NAME}`;
  const record = (handler ?? objectHandler(prefix, name)) as Handler & RecordHandler;
  const { update } = record;
  const getRecord = record.selector as Selector<FormSubmitState<Data, Body> | undefined>;

  const form: FormConfig = {
    form: formName,
    validate: validation && createFormValidate(validation),
    initialValues,
  };
  declareForm(form, prefix);

  const typeOf = (verb: string) => createType(prefix, `${verb}_${NAME}`);
  const SUBMIT = typeOf('SUBMIT');
  const SUCCESS = typeOf('SUCCESS');
  const FAILED = typeOf('FAILED');
  const RESET_FORM = typeOf('RESET_FORM');
  const FORM_CHANGE = typeOf('FORM_CHANGE');

  const submit = createUpdateAction<Values, 'values'>(SUBMIT, 'values');
  const success = createUpdateAction<unknown, 'values'>(SUCCESS, 'values');
  const failed = createUpdateAction<unknown, 'values'>(FAILED, 'values');

  const submitSaga = createFormSubmitSaga<Values, Body, Answer, Data>({
    ...options,
    id: `${prefix}/${name}`,
    formName,
    getRecord,
    update,
    success,
    failed,
  });

  function* changeSaga({ values }: { values: FormValues }): Step {
    for (const [field, value] of Object.entries(values)) {
      yield* put(changeForm(formName, field, value));
    }
  }

  function* resetSaga(): Step {
    yield* put(update({ submitting: false, error: undefined, submittingValues: undefined }));
    yield* put(resetForm(formName));
  }

  const successSaga = ({ values }: Outcome<{ data: Data }>) =>
    put(update({ submitting: false, error: undefined, data: values.values.data }));

  const failedSaga = ({ values }: Outcome<{ error?: string }>) =>
    put(update({ submitting: false, error: values.values.error }));

  /** A submit function for `handleSubmit`: sends what `fn` makes of the form's values. */
  const dispatchExt =
    <Props = object>(fn: (values: FormValues, props: Props) => unknown) =>
    (values: FormValues, dispatch: Dispatch, props: object) =>
      dispatch(submit(fn(values, props as Props) as Values));

  return {
    ...record,
    internalSelector: getRecord,
    selector: (state: StoreState) => getRecord(state)?.data,
    SUBMIT,
    submit,
    SUCCESS,
    success,
    FAILED,
    failed,
    dispatchExt,
    submitExt: (value: unknown, key = 'action') =>
      dispatchExt((values) => ({ [key]: value, values })),
    form,
    formName,
    formValues: (state: StoreState) => selectForm(state, formName)?.values,
    formError: (state: StoreState) => getRecord(state)?.error,
    formSubmitting: (state: StoreState) => getRecord(state)?.submitting,
    formSubmittingValues: (state: StoreState) => getRecord(state)?.submittingValues,
    formReset: () => ({ type: RESET_FORM }),
    formChangeField: (field: string, value: unknown) => changeForm(formName, field, value),
    formInitialize: (values?: FormValues) => initializeForm(formName, values),
    formChange: createUpdateAction<FormValues, 'values'>(FORM_CHANGE, 'values'),
    effects: [
      ...(record.effects ?? []),
      onEvery(SUBMIT, submitSaga),
      onEvery(FORM_CHANGE, changeSaga),
      onEvery(RESET_FORM, resetSaga),
      onEvery(SUCCESS, successSaga),
      onEvery(FAILED, failedSaga),
    ],
  };
}

/** A form inside a dialog: a success closes the dialog, and every close of it begins the form anew. */
export function modalFormHandler<
  Answer extends object,
  Body = FormValues,
  Values = Body,
  Data = DataOf<Answer>,
  Name extends string = string,
>(
  prefix: string,
  name: Name,
  validation: FormValidation | undefined,
  options: FormHandlerOptions<Values, Body, Answer, Data>,
) {
  const dialog = modalHandler<FormSubmitState<Data> & { isOpen?: boolean }, Name>(
    prefix,
    name.toUpperCase(),
    name,
  );

  function* onSuccess(answer: Answer, values: Body): Step {
    yield* put(dialog.close());
    if (options.onSuccess) {
      yield* call(options.onSuccess, answer, values);
    }
  }

  const handler = simpleFormHandler(
    prefix,
    name,
    validation,
    { ...options, onSuccess },
    {
      handler: dialog,
    },
  );
  const { formReset } = handler;
  return {
    ...handler,
    effects: [...handler.effects, onEvery(dialog.CLOSE, () => put(formReset()))],
  };
}
