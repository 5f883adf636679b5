import type { UnknownAction } from 'redux';

import { ANYTHING, type NetworkRequestStat } from '#/api/client/errors';

import type { ApiFunction } from '../loading/apiErrors';
import { change, select } from '../store/effects';
import type { Selector, StoreState } from '../store/types';

import { noteProgress, type FormItem, type FormSubmitState } from './formRecord';
import type { Updatable } from './formUpdates';
import type { FormHandlerOptions } from './submitOptions';

export type SubmitParts<Values, Body, Answer, Data> = FormHandlerOptions<
  Values,
  Body,
  Answer,
  Data
> & {
  /** Sends the values and returns the answer. */
  apiMethod: ApiFunction<[Body], Answer>;
  id: string;
  formName: string;
  getRecord: Selector<FormSubmitState | undefined>;
  update(fields: FormSubmitState): UnknownAction;
  success(payload: unknown): UnknownAction;
  failed(payload: unknown): UnknownAction;
};

/** The parts that don't depend on the types of the values and the answer. */
export type AnyParts = Pick<
  SubmitParts<unknown, unknown, object, unknown>,
  'formName' | 'getRecord' | 'update'
>;

/** Where the investor was when a submit began. */
export type Visit = {
  /** The screen in front; undefined where there is no navigator, as for a visitor's first screen. */
  place: string | undefined;
  /** The round of the form (see `FormSubmitState`). */
  round: number | undefined;
  /** False for an operation that no screen has a form for. */
  hasForm: boolean;
};

/** One submit, from the press until its outcome is known. */
export type Submit = {
  number: number;
  item: FormItem | undefined;
  visit: Visit;
  stat: NetworkRequestStat;
  values: unknown;
  isSent?: boolean;
  /** Why the platform hasn't done the work, or may not have done it. Absent if it was asked for nothing. */
  failure?: 'refused' | 'lost';
  /** The error text of a failed submit, without the doubt that follows it after a lost answer. */
  error?: string;
  /** What has been requested again after a success, and the number of the last fetch before that. */
  updated?: { all: readonly Updatable[]; after: number };
};

/** The item of a submit, for its outcome; nothing if the form has no items. */
export const itemIn = ({ item }: Submit) => (item === undefined ? {} : { item });

/** What has to be masked in the log of an answer. */
export const secretsIn = ({ isConfidential }: { isConfidential?: boolean }, values: unknown) =>
  isConfidential ? ANYTHING : values;

const wasReset = ({ getRecord }: AnyParts, { number }: Submit, state: StoreState) => {
  const first = getRecord(state)?.firstSubmit;
  return first === undefined || number < first;
};

/** True if the record was reset since the submit began. The outcome is dropped: it may be another investor's. */
export const isForgotten = (parts: AnyParts, run: Submit) =>
  select((state) => wasReset(parts, run, state));

/** Notes in the form's record how a submit is going, unless the record was reset: it may be another investor's by now. */
export const note = (parts: AnyParts, run: Submit, progress: FormSubmitState) =>
  change((state) =>
    wasReset(parts, run, state)
      ? undefined
      : parts.update(noteProgress(parts.getRecord(state), run.item, progress)),
  );

/** Returns what an option lists for the submitted values. */
export const listed = <Body>(
  listing: FormHandlerOptions<never, Body, never, never>['onSuccessUpdate'],
  values: Body,
) => select((state) => (typeof listing === 'function' ? listing(values, state) : (listing ?? [])));
