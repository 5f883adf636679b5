import type { Dispatch, UnknownAction } from 'redux';

import type { ApiFunction } from '../loading/apiErrors';
import type { DataOf } from '../loading/simpleApiHandler';
import { createType } from '../store/createType';
import { onEvery, type Listener } from '../store/listeners';
import { modalHandler, type DialogKey } from '../store/modalHandler';
import { createUpdateAction, objectHandler } from '../store/objectHandler';
import type { Selector, SliceReducer, StoreState } from '../store/types';

import { fieldNames, type FieldPath, type FieldsOf } from './fields';
import { declareForm, type FormConfig } from './formChecks';
import {
  isBusy,
  progressOf,
  submitReducer,
  type FormItem,
  type FormSubmitState,
} from './formRecord';
import {
  changeForm,
  checkForm,
  initializeForm,
  openForm,
  resetForm,
  touchField,
} from './formState';
import { createFormSubmitSaga } from './formSubmit';
import { POSSIBLY_DONE } from './messages';
import { selectForm } from './selectors';
import type { FormHandlerOptions } from './submitOptions';
import { createFormValidate, type FormValidation } from './validation';
import type { FormValues } from './values';

/** The handler of the record in which a form keeps how its last submit went. */
type RecordHandler = {
  update(fields?: object): UnknownAction;
  selector: Selector<FormSubmitState | undefined>;
  reducer: SliceReducer;
  reducerInfo: Readonly<Record<string, SliceReducer>>;
  effects?: readonly Listener[];
};

const formNameOf = (prefix: string, name: string) => `${prefix}_${name.toUpperCase()}`;

const resetTypeOf = (prefix: string, name: string) =>
  createType(prefix, `RESET_FORM_${name.toUpperCase()}`);

const resetOf = (prefix: string, name: string) => () => ({
  type: resetTypeOf(prefix, name),
  followedBy: [resetForm(formNameOf(prefix, name))],
});

/** Everything that a form handler can be given besides its names and its request. */
export type FormOptions<Values, Body, Answer, Data, Handler> = FormHandlerOptions<
  Values,
  Body,
  Answer,
  Data
> & {
  /** The rules that the fields have to meet before the form can be submitted. */
  validation?: FormValidation<NoInfer<FieldsOf<Values>>>;
  /** The values that the form begins with, unless its screen gets `initialValues` from its parent. */
  initialValues?: Partial<NoInfer<FieldsOf<Values>>>;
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
  const formName = formNameOf(prefix, name);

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
  const FORM_CHANGE = typeOf('FORM_CHANGE');

  const given = (handler ?? objectHandler(prefix, name)) as Handler & RecordHandler;
  const RESET_FORM = resetTypeOf(prefix, name);
  const reducer = submitReducer(given.reducer as never, { formName, SUCCESS, FAILED, RESET_FORM });
  const record = {
    ...given,
    reducer,
    reducerInfo: Object.fromEntries(Object.keys(given.reducerInfo).map((key) => [key, reducer])),
  };
  const getRecord = record.selector as Selector<FormSubmitState<Data, Body> | undefined>;

  const submit = createUpdateAction<Values, 'values'>(SUBMIT, 'values');
  const success = createUpdateAction<unknown, 'values'>(SUCCESS, 'values');
  const failed = createUpdateAction<unknown, 'values'>(FAILED, 'values');

  // The task is made when it runs. For all the forms of the app together, that would take too long at the start.
  const submitSaga = (action: { values: Values }) =>
    createFormSubmitSaga<Values, Body, Answer, Data>({
      ...options,
      apiMethod,
      id: `${prefix}/${name}`,
      formName,
      getRecord,
      update: record.update,
      success,
      failed,
    })(action);

  /** The error of the last submit. If the form has begun anew since, but can't send anything yet, it still says why. */
  function formError(state: StoreState, item?: FormItem) {
    const { error, lost } = progressOf(getRecord(state), item) ?? {};
    return error || !lost ? error : (options.lostText ?? POSSIBLY_DONE);
  }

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
    /** How the last submit went. With an item, these selectors tell of the last submit for that item. */
    formError,
    /** True while the form can't be submitted. Its button turns as long as that. */
    formBusy: (state: StoreState, item?: FormItem) => isBusy(progressOf(getRecord(state), item)),
    formSubmitting: (state: StoreState, item?: FormItem) =>
      progressOf(getRecord(state), item)?.submitting,
    /** True while the app finds out by itself whether a submit was carried out whose answer was lost. */
    formSettling: (state: StoreState, item?: FormItem) =>
      progressOf(getRecord(state), item)?.settling,
    formSubmittingValues: (state: StoreState, item?: FormItem) =>
      progressOf(getRecord(state), item)?.submittingValues,
    /** Empties the form and removes its error. A submit that is running goes on, and can't be repeated meanwhile. */
    formReset: resetOf(prefix, name),
    formChangeField: (field: FieldPath<Fields>, value: unknown) =>
      changeForm(formName, field, value),
    /** Makes a field on the screen show its error, as if the investor had been in it. */
    formTouchField: (field: FieldPath<Fields>) => touchField(formName, field),
    /** Checks the form again. For rules that read the store, when that has changed. */
    formCheck: () => checkForm(formName),
    formInitialize: (values?: Partial<Fields>) => initializeForm(formName, values),
    formChange: (values: { readonly [Path in FieldPath<Fields>]?: unknown }) => ({
      type: FORM_CHANGE,
      values,
      followedBy: Object.entries(values).map(([field, value]) =>
        changeForm(formName, field, value),
      ),
    }),
    effects: [...(record.effects ?? []), onEvery(SUBMIT, submitSaga)],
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
  options: Omit<FormOptions<Values, Body, Answer, Data, never>, 'handler' | 'close'> = {},
) {
  const dialog = modalHandler<FormSubmitState<Data> & { isOpen?: boolean }, Name>(
    prefix,
    name.toUpperCase(),
    name,
  );

  const open = (key?: DialogKey) => ({
    ...dialog.open(key),
    followedBy: [openForm(formNameOf(prefix, name))],
  });
  const close = (key?: DialogKey) => ({
    ...dialog.close(key),
    followedBy: [resetOf(prefix, name)()],
  });
  return simpleFormHandler(prefix, name, apiMethod, {
    ...options,
    close,
    handler: { ...dialog, open, close },
  });
}
