import { log } from '#/log';

import {
  assembleDuck,
  change,
  objectHandler,
  simpleSagaHandler,
  type Step,
  type StoreState,
} from '../framework';

export {
  AnalyticsInstanceRef,
  type AnalyticsInstance,
  type AnalyticsParams,
} from './AnalyticsInstanceRef';

export const PREFIX = 'events';

/** A goal of the web analytics that the investor has reached. */
export type AnalyticsEvent = { readonly name: string };

/** Events that the web analytics haven't been told about yet. */
export const eventsQueueHandler = objectHandler(
  PREFIX,
  'queue',
  (): { queue: readonly AnalyticsEvent[] } => ({ queue: [] }),
);

export const getEventsQueue = (state: StoreState) => eventsQueueHandler.selector(state).queue;
export const resetEventsQueue = () => eventsQueueHandler.update({ queue: [] });

const eventHandler = simpleSagaHandler(
  PREFIX,
  'send_event',
  function* register({ value }: { value: AnalyticsEvent }): Step {
    log.debug('[events] register event', value);
    yield* change((state) =>
      eventsQueueHandler.update({ queue: [...getEventsQueue(state), value] }),
    );
  },
);

export const sendEvent = eventHandler.action;
export const sendSimpleEvent = (name: string) => sendEvent({ name });

type Deliver = (names: string[]) => void;

const deliveryHandler = simpleSagaHandler(
  PREFIX,
  'deliver_events',
  function* empty({ value: deliver }: { value: Deliver }): Step {
    let names: string[] = [];
    // Reading and emptying the queue must be one step. Otherwise an event that comes in between would be lost.
    yield* change((state) => {
      names = getEventsQueue(state).map(({ name }) => name);
      return resetEventsQueue();
    });
    if (names.length > 0) {
      deliver(names);
    }
  },
);

/** Empties the queue, and calls `deliver` with the names of its events in their order. */
export const deliverEvents = deliveryHandler.action;

export const { reducer, rootSaga } = assembleDuck(PREFIX, [
  eventsQueueHandler,
  eventHandler,
  deliveryHandler,
]);
