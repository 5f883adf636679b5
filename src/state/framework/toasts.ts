import { combineReducers, type UnknownAction } from 'redux';
import { call as run, race } from 'redux-saga/effects';

import { nextAnswer } from '#/api/client/answers';
import { uuid } from '#/utils/uuid';

import { createType } from './store/createType';
import { change, delay, put, select, take } from './store/effects';
import { listen, onEvery } from './store/listeners';
import { objectHandler } from './store/objectHandler';
import type { Selector, StoreState, Step } from './store/types';

export const PREFIX = 'toasts';

export enum ToastType {
  Info = 'info',
  Success = 'success',
  Warning = 'warning',
  Danger = 'danger',
}

/** The stages of a toast, by which it can be animated when it appears and leaves. */
export enum ToastRenderState {
  Created = 'created',
  Idle = 'idle',
  Closed = 'closed',
}

export type Toast = {
  id: string;
  title: string;
  type: ToastType;
  /** Milliseconds that the toast stays on the screen. */
  lifetime?: number;
  renderState: ToastRenderState;
};

export type NewToast = { title: string } & Partial<Omit<Toast, 'renderState'>>;

const DEFAULT_LIFETIME = 7000;
const TROUBLE_LIFETIME = 15000;
/** Milliseconds that a toast is `Created`, so that it is drawn once before it is animated. */
const APPEAR_DELAY = 10;
/** Milliseconds that a toast is `Closed` before it is removed. */
const LEAVE_TIME = 500;

export const toastsHandler = objectHandler(PREFIX, 'collection', () => ({ items: [] as Toast[] }));

export const getToasts = (state: StoreState) => toastsHandler.selector(state).items;

export const ADD_TOAST = createType(PREFIX, 'add');
export const CLOSE_TOAST = createType(PREFIX, 'close');

type Closing = { type: string; id: string; isAtOnce?: boolean };

export const addToast = (toast: NewToast) => ({ type: ADD_TOAST, toast });
export const closeToast = (id: string): Closing => ({ type: CLOSE_TOAST, id });
/** Removes a toast without letting it slide out, so that it doesn't stand beside what comes next. */
export const removeToast = (id: string): Closing => ({ ...closeToast(id), isAtOnce: true });

export const addToastInfo = (title: string) => addToast({ title, type: ToastType.Info });
export const addToastSuccess = (title: string) => addToast({ title, type: ToastType.Success });
export const addToastWarning = (title: string) =>
  addToast({ title, type: ToastType.Warning, lifetime: TROUBLE_LIFETIME });
export const addToastError = (title: string) =>
  addToast({ title, type: ToastType.Danger, lifetime: TROUBLE_LIFETIME });

const CONNECTION_TOAST = 'connection';

/**
 * Reports that the platform can't be reached. There is only one such toast: a new one replaces the last one. It closes
 * as soon as the platform answers again.
 */
export const addConnectionToast = (title: string) =>
  addToast({ ...addToastError(title).toast, id: CONNECTION_TOAST });

/** Removes the connection toast at once. For a screen that reports the lost connection itself. */
export const closeConnectionToast = () => removeToast(CONNECTION_TOAST);

let areHeld: Selector<boolean> = () => false;

/**
 * Makes all toasts but the one about the connection wait while the given selector returns true. A state module has to say
 * when whoever holds the phone may not be the investor, because the framework can't import any.
 */
export function holdToastsWhile(isTrue: Selector<boolean>) {
  areHeld = isTrue;
}

export const areToastsHeld = (state: StoreState) => areHeld(state);

/** Whether a toast may be shown and read out. */
export const isToastAllowed = ({ id }: Toast, isHeld: boolean) =>
  !isHeld || id === CONNECTION_TOAST;

export const isConnectionToastShown = (state: StoreState) =>
  getToasts(state).some(({ id }) => id === CONNECTION_TOAST);

const updateItems = (next: (items: Toast[]) => Toast[]) =>
  change((state) => toastsHandler.update({ items: next(getToasts(state)) }));

/** Changes a toast's stage. A closed toast stays closed, as when it was tapped while still `Created`. */
const setRenderState = (id: string, renderState: ToastRenderState) =>
  updateItems((items) =>
    items.map((item) =>
      item.id === id && item.renderState !== ToastRenderState.Closed
        ? { ...item, renderState }
        : item,
    ),
  );

/** True if a new toast replaces an old one: they have the same id or the same text. */
const isReplaced = (old: Toast, { id, title }: NewToast) =>
  old.id === id || (Boolean(title) && old.title === title);

/** Whether an action closes or replaces a toast. */
const isEnd = (action: UnknownAction, toast: Toast) =>
  action.type === CLOSE_TOAST
    ? action.id === toast.id
    : action.type === ADD_TOAST && isReplaced(toast, action.toast as NewToast);

/** Waits until a toast may be shown, or until it may not. */
function* untilAllowed(toast: Toast, isAllowed: boolean): Step<true> {
  while (isToastAllowed(toast, yield* select(areHeld)) !== isAllowed) {
    yield* take(() => true);
  }
  return true;
}

/** Shows a toast for its time. If it is held back meanwhile, it gets its full time again afterwards. */
function* live(toast: Toast): Step {
  yield* delay(APPEAR_DELAY);
  yield* setRenderState(toast.id, ToastRenderState.Idle);
  let isInterrupted: true | undefined;
  do {
    yield* untilAllowed(toast, true);
    ({ isInterrupted } = (yield race({
      isOver: run(delay, toast.lifetime || DEFAULT_LIFETIME),
      isInterrupted: run(untilAllowed, toast, false),
    })) as { isInterrupted?: true });
  } while (isInterrupted);
}

function* addToastSaga({ toast }: ReturnType<typeof addToast>): Step {
  const added: Toast = {
    ...toast,
    id: toast.id || uuid(),
    type: toast.type ?? ToastType.Success,
    renderState: ToastRenderState.Created,
  };
  yield* updateItems((items) => [...items.filter((old) => !isReplaced(old, toast)), added]);
  const { isGone } = (yield race({
    isOver: run(live, added),
    // The next toast may have the same id, and must not be closed by the time of this one.
    isGone: run(take, (action) => isEnd(action, added)),
    ...(added.id === CONNECTION_TOAST && { isAnswered: run(nextAnswer) }),
  })) as { isGone?: object };
  if (!isGone) {
    yield* put(closeToast(added.id));
  }
}

function* closeToastSaga({ id, isAtOnce }: Closing): Step {
  if (!isAtOnce) {
    yield* setRenderState(id, ToastRenderState.Closed);
    yield* delay(LEAVE_TIME);
  }
  // If a new toast with this id has appeared meanwhile, it isn't closed, and stays.
  const isRemoved = (toast: Toast) =>
    toast.id === id && (isAtOnce || toast.renderState === ToastRenderState.Closed);
  yield* updateItems((items) => items.filter((toast) => !isRemoved(toast)));
}

export const reducer = combineReducers(toastsHandler.reducerInfo);

export const rootSaga = () =>
  listen(onEvery(ADD_TOAST, addToastSaga), onEvery(CLOSE_TOAST, closeToastSaga));
