import type { UnknownAction } from 'redux';

import { createType } from '../store/createType';

import { FORM_ERROR, hasMessage, type FormMessages } from './messages';
import { fillUnder, getAt, setAt, type FormValues } from './values';

export const PREFIX = 'form';

type FieldState = {
  /** The number of controls on the screen that have this name. */
  mounted: number;
  touched?: boolean;
  visited?: boolean;
};

export type FormState = {
  values: FormValues;
  /** The initial values. Absent until `fillForm` or `initializeForm` has set them. */
  initial?: FormValues;
  fields: Readonly<Record<string, FieldState>>;
  /** The errors that the form's own check has found. */
  messages: FormMessages;
  /**
   * The errors that the platform has found in the last submit. They don't prevent the next one, and stay until then or
   * until a value changes. The store keeps them, because they may arrive while the form's window is hidden.
   */
  refusal: FormMessages;
  /** True if a field has shown an error of `refusal`, and the investor has changed a value since. */
  isRefusalRead?: boolean;
  /** The number of mounted screens that own the form. It is emptied with the last of them. */
  owners: number;
  /** The number of mounted screens that use the form without owning it, by the option `partialForm`. */
  guests: number;
};

export type Forms = Readonly<Record<string, FormState>>;

export const EMPTY_FORM: FormState = {
  values: {},
  fields: {},
  messages: {},
  refusal: {},
  owners: 0,
  guests: 0,
};

type FormAction = { type: string; form: string };

type FieldAction = FormAction & { field: string };

const typeOf = (name: string) => createType(PREFIX, name);

export const CHANGE = typeOf('CHANGE');
export const INITIALIZE = typeOf('INITIALIZE');
export const RESET = typeOf('RESET');
export const MOUNT = typeOf('MOUNT');
export const FILL = typeOf('FILL');
export const BEGIN_SUBMIT = typeOf('BEGIN_SUBMIT');
export const OPEN = typeOf('OPEN');
export const CHECK = typeOf('CHECK');
const UNMOUNT = typeOf('UNMOUNT');
const MOUNT_FIELD = typeOf('MOUNT_FIELD');
const UNMOUNT_FIELD = typeOf('UNMOUNT_FIELD');
const VISIT_FIELD = typeOf('VISIT_FIELD');
const TOUCH_FIELD = typeOf('TOUCH_FIELD');
const SHOW_MESSAGES = typeOf('SHOW_MESSAGES');
const SHOW_REFUSAL = typeOf('SHOW_REFUSAL');
const REMOVE_REFUSAL = typeOf('REMOVE_REFUSAL');

/** Sets the value of a field, even if no screen shows the form. */
export const changeForm = (form: string, field: string, value: unknown) => ({
  type: CHANGE,
  form,
  field,
  value,
});
export type ChangeFormAction = ReturnType<typeof changeForm>;

/** Gives the form new initial values, and removes all that was typed. */
export const initializeForm = (form: string, values: FormValues = {}) => ({
  type: INITIALIZE,
  form,
  values,
});
/** Sets the form back to its initial values. */
export const resetForm = (form: string) => ({ type: RESET, form });

/**
 * Tells that the first screen with the form opens, or its window. The messages about the last submit are removed, here
 * and in the record of the form's handler. The values stay, and a submit that is running goes on.
 */
export const openForm = (form: string) => ({ type: OPEN, form });
/** Counts a screen that shows the form. `unmountForm` has to follow when that screen goes. */
export const mountForm = (form: string, isOwner: boolean) => ({ type: MOUNT, form, isOwner });
/** Sets the initial values of a form that has none yet. Fields that have a value keep it. */
export const fillForm = (form: string, initial: FormValues) => ({ type: FILL, form, initial });
export const unmountForm = (form: string, isOwner: boolean) => ({ type: UNMOUNT, form, isOwner });

/** Checks a form again, after something outside of it has changed that its rules depend on. */
export const checkForm = (form: string) => ({ type: CHECK, form });

/** Makes every field show its error, and removes those that the platform has found in the last submit. */
export const beginSubmit = (form: string) => ({ type: BEGIN_SUBMIT, form });
export const showMessages = (form: string, messages: FormMessages) => ({
  type: SHOW_MESSAGES,
  form,
  messages,
});
export const showRefusal = (form: string, fields: FormMessages, message: string) => ({
  type: SHOW_REFUSAL,
  form,
  messages: { ...fields, [FORM_ERROR]: message },
});

/** Removes what `showRefusal` has shown. */
export const removeRefusal = (form: string) => ({ type: REMOVE_REFUSAL, form });

const fieldAction = (type: string) => (form: string, field: string) => ({ type, form, field });
export const mountField = fieldAction(MOUNT_FIELD);
export const unmountField = fieldAction(UNMOUNT_FIELD);
export const visitField = fieldAction(VISIT_FIELD);
export const touchField = fieldAction(TOUCH_FIELD);

const pristineFields = ({ fields }: FormState) =>
  Object.fromEntries(Object.entries(fields).map(([name, { mounted }]) => [name, { mounted }]));

/** Removes the values and errors of a form. The screens and controls that show it are still counted. */
const emptied = (state: FormState): FormState => ({
  ...EMPTY_FORM,
  owners: state.owners,
  guests: state.guests,
  fields: pristineFields(state),
});

const withField = (state: FormState, name: string, change: Partial<FieldState>): FormState => ({
  ...state,
  fields: { ...state.fields, [name]: { mounted: 1, ...state.fields[name], ...change } },
});

/** Changes a field if it is on the screen. A control may still lose the focus after its field was removed. */
const mark = (state: FormState, name: string, change: Partial<FieldState>) =>
  state.fields[name] ? withField(state, name, change) : state;

function touchAll({ fields }: FormState): FormState['fields'] {
  const touched = Object.entries(fields).map(([name, field]) => [
    name,
    { ...field, touched: true },
  ]);
  return Object.fromEntries(touched);
}

function fill(state: FormState, initial: FormValues): FormState {
  if (state.initial || Object.keys(initial).length === 0) {
    return state;
  }
  return { ...state, initial, values: fillUnder(state.values, initial) };
}

/** True if a field has shown what the platform said of it in the last submit. */
export const isRefusalShown = ({ isRefusalRead, refusal, fields }: FormState): boolean =>
  isRefusalRead ||
  Object.entries(fields).some(([name, { mounted }]) => mounted > 0 && hasMessage(refusal, name));

const forgetRefusal = (state: FormState): FormState => ({
  ...state,
  refusal: EMPTY_FORM.refusal,
  isRefusalRead: false,
});

function changeValue(state: FormState, { field, value }: ChangeFormAction): FormState {
  // An emptied field that had no initial value is removed, or the form would count as changed and send an empty text.
  const isBack = value === '' && getAt(state.initial, field) === undefined;
  const values = setAt(state.values, field, isBack ? undefined : value);
  return {
    ...state,
    values,
    refusal: EMPTY_FORM.refusal,
    isRefusalRead: isRefusalShown(state),
  };
}

const count = (state: FormState, isOwner: boolean, by: 1 | -1): FormState =>
  isOwner ? { ...state, owners: state.owners + by } : { ...state, guests: state.guests + by };

function unmount(state: FormState, isOwner: boolean): FormState {
  const left = count(state, isOwner, -1);
  return isOwner && left.owners === 0 ? emptied(left) : left;
}

function unmountOneField(state: FormState, name: string): FormState {
  const { [name]: field, ...others } = state.fields;
  const mounted = (field?.mounted ?? 0) - 1;
  return mounted > 0 ? withField(state, name, { mounted }) : { ...state, fields: others };
}

function formReducer(state: FormState, action: FormAction): FormState {
  const { field } = action as FieldAction;
  switch (action.type) {
    case CHANGE:
      return changeValue(state, action as ChangeFormAction);
    case INITIALIZE: {
      const { values } = action as ReturnType<typeof initializeForm>;
      return { ...emptied(state), initial: values, values };
    }
    case RESET:
      return { ...emptied(state), initial: state.initial, values: state.initial ?? {} };
    case OPEN:
    case REMOVE_REFUSAL:
      return forgetRefusal(state);
    case MOUNT:
      return count(state, (action as ReturnType<typeof mountForm>).isOwner, 1);
    case FILL:
      return fill(state, (action as ReturnType<typeof fillForm>).initial);
    case UNMOUNT:
      return unmount(state, (action as ReturnType<typeof unmountForm>).isOwner);
    case MOUNT_FIELD:
      return withField(state, field, { mounted: (state.fields[field]?.mounted ?? 0) + 1 });
    case UNMOUNT_FIELD:
      return unmountOneField(state, field);
    case VISIT_FIELD:
      return mark(state, field, { visited: true });
    case TOUCH_FIELD:
      return mark(state, field, { touched: true });
    case BEGIN_SUBMIT:
      return { ...forgetRefusal(state), fields: touchAll(state) };
    case SHOW_MESSAGES:
      return { ...state, messages: (action as ReturnType<typeof showMessages>).messages };
    case SHOW_REFUSAL:
      return {
        ...state,
        refusal: (action as ReturnType<typeof showRefusal>).messages,
        isRefusalRead: false,
      };
    default:
      return state;
  }
}

const isLeft = ({ owners, guests, fields, values, initial }: FormState) =>
  owners + guests === 0 &&
  !initial &&
  Object.keys(fields).length + Object.keys(values).length === 0;

/** Keeps the forms by their names. A form is removed when it has neither values nor a screen. */
export function reducer(forms: Forms = {}, action: UnknownAction): Forms {
  if (!action.type.startsWith(typeOf(''))) {
    return forms;
  }
  const { form } = action as FormAction;
  const before = forms[form];
  const state = formReducer(before ?? EMPTY_FORM, action as FormAction);
  if (state === before) {
    return forms;
  }
  if (isLeft(state)) {
    const { [form]: _, ...others } = forms;
    return before ? others : forms;
  }
  return { ...forms, [form]: state };
}

/** Removes the values of the forms for which `isEmptied` returns true. Those on the screen stay, but empty. */
export const emptyForms = (forms: Forms, isEmptied: (form: string) => boolean): Forms =>
  Object.fromEntries(
    Object.entries(forms)
      .map(([form, state]) => [form, isEmptied(form) ? emptied(state) : state] as const)
      .filter(([, state]) => !isLeft(state)),
  );
