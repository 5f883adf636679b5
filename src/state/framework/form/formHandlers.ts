import type { Dispatch, UnknownAction } from 'redux';

import type { ApiFunction } from '../apiErrors';
import { createType } from '../createType';
import { call, put } from '../effects';
import { onEvery, type Listener } from '../listeners';
import { modalHandler } from '../modalHandler';
import { createUpdateAction, objectHandler } from '../objectHandler';
import type { DataOf } from '../simpleApiHandler';
import type { Selector, Step, StoreState } from '../types';

import { fieldNames, type FieldPath, type FieldsOf } from './fields';
import { declareForm, type FormConfig } from './formChecks';
import { changeForm, initializeForm, resetForm } from './formState';
import { createFormSubmitSaga, type FormHandlerOptions, type FormSubmitState } from './formSubmit';
import { selectForm } from './selectors';
import { createFormValidate, type FormValidation } from './validation';
import type { FormValues } from './values';

/** The handler of the record in which a form keeps how its last submit went. */
type RecordHandler = {
  update(fields?: object): UnknownAction;
  selector: Selector<FormSubmitState | undefined>;
  effects?: readonly Listener[];
};

type Outcome<Payload> = { values: { values: Payload } };

/** Everything that a form handler can be given besides its names and its request. */
export type FormOptions<Values, Body, Answer, Data, Handler> = FormHandlerOptions<
  Values,
  Body,
  Answer,
  Data
> & {
  /** The rules that the fields have to meet before the form can be submitted. */
  validation?: FormValidation<FieldsOf<NoInfer<Values>>>;
  /** The values that the form begins with, unless its screen gets `initialValues` from its parent. */
  initialValues?: Partial<FieldsOf<NoInfer<Values>>>;
  /** The handler whose record keeps how the last submit went, such as a window. If left out, the form gets its own. */
  handler?: Handler;
};

/**
 * Declares a form: its rules, the request that submits it, and a record of how the last submit went. It also serves for
 * an operation without a form on the screen: dispatch `submit(values)`.
 */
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
  apiMethod: ApiFunction<[Body], Answer>,
  options: FormOptions<Values, Body, Answer, Data, Handler> = {},
) {
  type Fields = FieldsOf<Values>;
  const { validation, initialValues = {}, handler } = options;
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
    apiMethod,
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

  /** Makes a function for `handleSubmit` that submits what `fn` makes from the form's values. */
  const dispatchExt =
    <Props = object>(fn: (values: Fields, props: Props) => Values) =>
    (values: Fields, dispatch: Dispatch, props: object) =>
      dispatch(submit(fn(values, props as Props)));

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
    /** Makes a function for `handleSubmit` that submits a value with those of the form: `{ action: value, values }`. */
    submitExt: (value: unknown, key = 'action') =>
      dispatchExt((values) => ({ [key]: value, values }) as Values),
    form,
    formName,
    field: fieldNames<Fields>(),
    formValues: (state: StoreState) =>
      selectForm(state, formName)?.values as Partial<Fields> | undefined,
    formError: (state: StoreState) => getRecord(state)?.error,
    formSubmitting: (state: StoreState) => getRecord(state)?.submitting,
    formSubmittingValues: (state: StoreState) => getRecord(state)?.submittingValues,
    formReset: () => ({ type: RESET_FORM }),
    formChangeField: (field: FieldPath<Fields>, value: unknown) =>
      changeForm(formName, field, value),
    formInitialize: (values?: Partial<Fields>) => initializeForm(formName, values),
    formChange: createUpdateAction<{ readonly [Path in FieldPath<Fields>]?: unknown }, 'values'>(
      FORM_CHANGE,
      'values',
    ),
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

/** Declares a form in a window. A successful submit closes the window, and closing the window resets the form. */
export function modalFormHandler<
  Answer extends object,
  Body = FormValues,
  Values = Body,
  Data = DataOf<Answer>,
  Name extends string = string,
>(
  prefix: string,
  name: Name,
  apiMethod: ApiFunction<[Body], Answer>,
  options: Omit<FormOptions<Values, Body, Answer, Data, never>, 'handler'> = {},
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

  const handler = simpleFormHandler(prefix, name, apiMethod, {
    ...options,
    onSuccess,
    handler: dialog,
  });
  const { formReset } = handler;
  return {
    ...handler,
    effects: [...handler.effects, onEvery(dialog.CLOSE, () => put(formReset()))],
  };
}
