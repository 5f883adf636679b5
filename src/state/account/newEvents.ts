import { asUnasked, objectHandler, onEvery, put, select, type Step } from '../framework';

import { accountHandler } from './accountHandler';
import { PREFIX } from './infoHandler';
import { notificationsV2Handler } from './notifications';

type Known = {
  /** The highest id that an event has had so far. */
  newest: number;
  /** True if the balance has been loaded since the events were last requested. */
  isBalanceNew: boolean;
};

export const knownEventsHandler = objectHandler(PREFIX, 'known_events', (): Known => ({
  newest: 0,
  isBalanceNew: false,
}));

const { selector: getKnown, update } = knownEventsHandler;

/**
 * Loads the balance again when the list shows an event that it doesn't contain yet, such as a sale to somebody who has
 * accepted an old order. The investor would otherwise see the sale without its money.
 */
function* followNewEvents(): Step {
  const events = yield* select(notificationsV2Handler.selector);
  const { newest: before, isBalanceNew } = yield* select(getKnown);
  const newest = events.reduce((highest, { id }) => Math.max(highest, id), before);
  if (newest > before) {
    yield* put(update({ newest }));
    const isComing = yield* select(accountHandler.isFetching);
    if (before > 0 && !isBalanceNew && !isComing) {
      yield* put(asUnasked(accountHandler.fetchUpdate()));
    }
  }
}

export const newEventsWatchers = [
  onEvery(notificationsV2Handler.FETCH, () => put(update({ isBalanceNew: false }))),
  onEvery(accountHandler.FETCH_DONE, () => put(update({ isBalanceNew: true }))),
  onEvery(notificationsV2Handler.FETCH_DONE, followNewEvents),
];
