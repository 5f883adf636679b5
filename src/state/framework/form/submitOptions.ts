import type { UnknownAction } from 'redux';

import type { ApiFunction } from '../loading/apiErrors';
import type { Step, StoreState } from '../store/types';

import type { FormItem } from './formRecord';
import type { Updatable } from './formUpdates';

type Work<Args extends unknown[], Result> = {
  run(...args: Args): Step<Result> | Promise<Result> | Result;
}['run'];

/** Typed as a method, because the option then accepts a function that names only some of the values. */
type Listing<Body> = { list(values: Body, state: StoreState): readonly Updatable[] }['list'];

type Check<Body> = { test(values: Body, state: StoreState): boolean | undefined }['test'];

/** What a form does with the submitted values, and with the answer. */
export type FormHandlerOptions<Values, Body, Answer, Data> = {
  /**
   * For a form that acts on one of many things: returns the key of the one that the submitted values are for, such as a
   * loan's id. Each then has its own spinner and error, and nothing is sent twice at the same time for one of them. The
   * screen names its item by the option `formItem`.
   */
  itemOf?(values: Values): FormItem;
  /** Chooses the request function by the submitted values. The handler's own one isn't used then. */
  apiMethodExt?(values: Values): ApiFunction<[Body], Answer>;
  /** Turns the submitted values into those that are sent. */
  apiConvertValues?: Work<[Values], Body>;
  /** Tells whether an answer means success. If left out, its `status` has to be "OK". */
  apiStatusValidor?(answer: Answer): boolean;
  /** Returns the error text of an answer; `answer.error` if left out. */
  apiErrorSelector?(answer: Answer): string | undefined;
  /** Returns the part of a successful answer that the record keeps as `data`; `answer.data` if left out. */
  apiDataSelector?(answer: Answer): Data;
  /** Runs before the request, for example to ask for a code. Returns the values to send, or nothing to cancel. */
  onBeforeSubmit?: Work<[Body], Body | undefined | void>;
  /**
   * Makes the action that closes the form's window after a success, or only empties the form. A form that has begun anew since
   * is left alone. `modalFormHandler` sets this.
   */
  close?(): UnknownAction;
  /**
   * Runs after a successful answer, with the answer and the sent values. It notes the result and tells the investor, who may
   * be doing something else by now. What moves them on belongs in `moveOn`, which follows only if `isThere` is true.
   */
  onSuccess?: Work<[answer: Answer, values: Body, isThere: boolean], unknown>;
  /**
   * Moves the investor on after `onSuccess`: navigates, opens windows, empties fields. It only runs if they are still where
   * they have pressed, in the same visit. The notice about a lost connection may lie over that screen.
   */
  moveOn?: Work<[answer: Answer, values: Body], unknown>;
  /** Actions that are dispatched after `onSuccess`. */
  onSuccessActions?: readonly UnknownAction[];
  /**
   * Handlers whose data the operation changes. They are fetched again after a success, and if they don't come, that is
   * repeated for a minute. For items of collections, give a function, which also gets the store's state:
   * `({ loan_id }) => [accountHandler, collectionItem(loanHandler, loan_id)]`.
   */
  onSuccessUpdate?: readonly Updatable[] | Listing<Body>;
  /**
   * Fetches the same data also after a lost answer (none in time, no connection, HTTP 500 or above), because the platform
   * may have done the work. With "always", refusals count, too. This is for settings and the like, which may be sent again at
   * any time; see also `settledBy`.
   */
  onFailureUpdate?: 'afterLostAnswer' | 'always';
  /**
   * For an operation that would do harm if it were carried out twice, such as one that moves money. Names the data that
   * tell whether the platform has done the work.
   * - Whatever comes of a submit, all data of the app are loaded again, because money and contracts show on many screens.
   * - When an answer is lost, the button turns and the form sends nothing more until these data have come from a load that
   *   began at least 15 seconds after that, because the platform may still be at work before. The app repeats the load for
   *   about a minute. Then each press of the button only asks for them again.
   * - An investor who goes on pressing while the button turns has to let go of it for a moment before it stops.
   */
  settledBy?: readonly Updatable[] | Listing<Body>;
  /**
   * Tells from the data of `settledBy` whether a submit was carried out though its answer was lost. It then ends as a
   * success, and `onSuccess` gets an answer without data. Returns undefined if the data don't tell. Then, as without this
   * option, the investor has to judge.
   */
  wasDone?: Check<Body>;
  /**
   * Follows the error after a lost answer, for an operation that may have been carried out, and whose repetition would bring
   * a puzzling refusal: "Возможно, пароль уже изменен". With `settledBy`, there is a text about money if this is left out.
   */
  lostText?: string;
  /**
   * Names the operation in the toast about its failure, such as "Вывод средств". Only an investor who doesn't see the form
   * any more, or has begun it anew, gets this toast. With `null`, nobody does: for what has no effect until it succeeds.
   */
  title?: string | null | { of(values: Body, state: StoreState): string }['of'];
  /**
   * Shows the error of every failed submit as a toast. For a form whose error no screen shows: the toast about a lost
   * connection isn't enough, because it closes with the next answer, such as that of `onFailureUpdate`. If only some of
   * the submits have no such screen, give a function that tells by the values and the store's state.
   */
  hasErrorToast?: boolean | Check<Body>;
  /**
   * Runs after a failed submit, but not after a lost connection or an error status without an error text. It may only move
   * the investor on if `isThere` is true: they are still where they have pressed then, in the same visit.
   */
  onFormError?: Work<
    [error: string | undefined, answer: unknown, values: Body, isThere: boolean],
    unknown
  >;
  /** Keeps the platform's error texts out of the log, because they may name secrets that weren't sent. */
  isConfidential?: boolean;
  /** For what the app reports by itself: no toast tells the investor that it couldn't be sent. */
  isInBackground?: boolean;
  /** Logs the steps of every submit. */
  echo?: boolean;
};
