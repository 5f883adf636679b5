import { currentPlace } from '#/navigation/navigate';

import type { StoreState } from '../types';

import type { FormSubmitState } from './formRecord';
import { selectForm } from './selectors';

/** Where the investor was when a submit began. */
export type Visit = {
  /** The screen in front; undefined where there is no navigator, as for a visitor's first screen. */
  place: string | undefined;
  /** The round of the form (see `FormSubmitState`). */
  round: number | undefined;
  /** False for an operation that no screen has a form for, such as a card's button. */
  hasForm: boolean;
};

const hasForm = (state: StoreState, formName: string) => {
  const { owners = 0, guests = 0 } = selectForm(state, formName) ?? {};
  return owners + guests > 0;
};

export const visitNow = (
  state: StoreState,
  formName: string,
  record: FormSubmitState | undefined,
): Visit => ({
  place: currentPlace(),
  round: record?.round,
  hasForm: hasForm(state, formName),
});

/** True if the form has begun anew since the submit, so that it may hold other values and shows no old errors. */
export const isOver = (then: Visit, now: Visit) => now.round !== then.round;

/** True if the investor still sees the form that they have submitted, or at least the screen with the button. */
export const isSameVisit = (then: Visit, now: Visit) =>
  now.place === then.place && !isOver(then, now) && (now.hasForm || !then.hasForm);
