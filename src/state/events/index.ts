import { log } from '../../log';
import { assembleDuck, change, objectHandler, simpleSagaHandler, type Step } from '../framework';

export {
  AnalyticsInstanceRef,
  type AnalyticsInstance,
  type AnalyticsParams,
} from './AnalyticsInstanceRef';

export const PREFIX = 'events';

/** A goal of the web analytics that the investor has reached. */
export type AnalyticsEvent = { readonly name: string };

/** What the web analytics hasn't been told yet. */
export const eventsQueueHandler = objectHandler(
  PREFIX,
  'queue',
  (): { queue: readonly AnalyticsEvent[] } => ({ queue: [] }),
);

const eventHandler = simpleSagaHandler(
  PREFIX,
  'send_event',
  function* register({ value }: { value: AnalyticsEvent }): Step {
    log.debug('[events] register event', value);
    yield* change((state) => {
      const { queue } = eventsQueueHandler.selector(state);
      return eventsQueueHandler.update({ queue: [...queue, value] });
    });
  },
);

export const sendEvent = eventHandler.action;
export const sendSimpleEvent = (name: string) => sendEvent({ name });

export const { reducer, rootSaga } = assembleDuck(PREFIX, [eventsQueueHandler, eventHandler]);
