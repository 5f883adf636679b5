import type { UnknownAction } from 'redux';

import { OPEN } from './formState';

/**
 * A submit whose answer was lost. The platform may have done the work, so nothing more is sent until the data that tell
 * this have been loaded.
 */
export type LostSubmit<Body = unknown> = {
  /**
   * What was sent, for the options `wasDone` and `settledBy` that read it. Without such an option it isn't kept, because it
   * may be a secret, such as a passport.
   */
  values: Body;
  /** The number of the last fetch that had begun by then. Earlier data don't tell anything. */
  after: number;
};

/** How a submit is going, or how it went. */
type SubmitProgress<Body> = {
  submitting?: boolean;
  error?: string | null;
  /** The values that are being sent. Absent when no submit is running. */
  submittingValues?: Body;
  /** The last submit, if its answer was lost. It stays when the form begins anew, because the money may be gone. */
  lost?: LostSubmit<Body>;
  /** True while the app loads by itself what tells whether the lost submit was carried out. */
  settling?: boolean;
};

/** The key of the thing that a submit acts on, such as a loan's id. */
export type FormItem = string | number;

/** The record of a form: how its last submit went. */
export type FormSubmitState<Data = unknown, Body = unknown> = SubmitProgress<Body> & {
  /** The data from the answer to the last successful submit. */
  data?: Data;
  /** The same for each item, if the form acts on one of many. */
  items?: Readonly<Record<string, SubmitProgress<Body>>>;
  /**
   * The number of the first submit since the record was reset. The outcome of an earlier one is dropped, because it may
   * belong to another investor.
   */
  firstSubmit?: number;
  /**
   * Goes up whenever the form begins anew: it was reset, its window was closed, or its screen opens. The success of a
   * submit from before that neither closes the window nor empties the form, in which there may be other values by now.
   */
  round?: number;
};

export const progressOf = <Body>(
  record: FormSubmitState<unknown, Body> | undefined,
  item: FormItem | undefined,
): SubmitProgress<Body> | undefined => (item === undefined ? record : record?.items?.[item]);

/** True while nothing more can be submitted: a submit is running, or the app finds out what became of a lost one. */
export const isBusy = ({ submitting, settling }: SubmitProgress<unknown> = {}): boolean =>
  submitting === true || settling === true;

/** Returns the fields of the record that note how a submit is going, for its item too if it has one. */
export const noteProgress = <Body>(
  record: FormSubmitState<unknown, Body> | undefined,
  item: FormItem | undefined,
  progress: SubmitProgress<Body>,
): FormSubmitState<unknown, Body> =>
  item === undefined
    ? progress
    : {
        ...progress,
        items: { ...record?.items, [item]: { ...record?.items?.[item], ...progress } },
      };

/** Removes the errors. What tells of a running submit stays, or the investor could send the same again. */
function forgetErrors<State extends FormSubmitState>(record: State): State {
  const items = Object.entries(record.items ?? {}).map(([item, progress]) => [
    item,
    { ...progress, error: undefined },
  ]);
  return { ...record, error: undefined, ...(record.items && { items: Object.fromEntries(items) }) };
}

const beginRound = <State extends FormSubmitState>(record: State): State => ({
  ...forgetErrors(record),
  round: (record.round ?? 0) + 1,
});

/** What the actions SUCCESS and FAILED tell of a submit. */
export type Outcome = {
  values: {
    values: {
      item?: FormItem;
      data?: unknown;
      error?: string;
      /** True if the form has begun anew since. It must not show the error of another visit. */
      isPast?: boolean;
    };
  };
};

type FormTypes = { formName: string; SUCCESS: string; FAILED: string; RESET_FORM: string };

type RecordReducer<State> = (record: State | undefined, action: UnknownAction) => State;

/** Makes the reducer of a form's record also take in the outcomes of submits, and resets of the form. */
export const submitReducer =
  <State extends FormSubmitState & { isOpen?: unknown }>(
    reducer: RecordReducer<State>,
    { formName, SUCCESS, FAILED, RESET_FORM }: FormTypes,
  ): RecordReducer<State> =>
  (current, action) => {
    const record = reducer(current, action);
    switch (action.type) {
      case SUCCESS: {
        const { item, data } = (action as UnknownAction & Outcome).values.values;
        const progress = { submitting: false, error: undefined };
        return { ...record, ...noteProgress(record, item, progress), data };
      }
      case FAILED: {
        const { item, error, isPast } = (action as UnknownAction & Outcome).values.values;
        const shown = isPast ? {} : { error };
        return { ...record, ...noteProgress(record, item, { submitting: false, ...shown }) };
      }
      case RESET_FORM:
        return beginRound(record);
      case OPEN:
        if (action.form !== formName) {
          return record;
        }
        // The content of an open window also appears anew after the PIN. The window must still close after a success.
        return record.isOpen ? forgetErrors(record) : beginRound(record);
      default:
        return record;
    }
  };
