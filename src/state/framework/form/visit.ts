import { currentPlace } from '#/routing/navigate';

import { select } from '../store/effects';
import type { StoreState } from '../store/types';

import { selectForm } from './selectors';
import type { AnyParts, Submit, Visit } from './submitRun';

const hasForm = (state: StoreState, formName: string) => {
  const { owners = 0, guests = 0 } = selectForm(state, formName) ?? {};
  return owners + guests > 0;
};

const visitIn = ({ formName, getRecord }: AnyParts, state: StoreState): Visit => ({
  place: currentPlace(),
  round: getRecord(state)?.round,
  hasForm: hasForm(state, formName),
});

export const beginVisit = (parts: AnyParts) => select((state) => visitIn(parts, state));

/** True if the form has begun anew since the submit, so that it may hold other values and shows no old errors. */
export const isBegunAnew = (parts: AnyParts, { visit }: Submit) =>
  select((state) => visitIn(parts, state).round !== visit.round);

/** True if the investor still sees the form that they have submitted, or at least the screen with the button. */
export const isStillThere = (parts: AnyParts, { visit }: Submit) =>
  select((state) => {
    const now = visitIn(parts, state);
    const isSameForm = now.round === visit.round && (now.hasForm || !visit.hasForm);
    return isSameForm && now.place === visit.place;
  });
