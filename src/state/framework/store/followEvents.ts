import { buffers, eventChannel, type EventChannel } from 'redux-saga';
import { fork, take } from 'redux-saga/effects';

import { runTask } from './listeners';
import type { Step } from './types';

/**
 * Runs a task for every event that the phone reports, such as an opened link. `subscribe` passes the events on to
 * `tell`, and returns the function that ends the subscription. `name` stands in the log when a task fails.
 */
export function* followEvents<Event extends object>(
  name: string,
  subscribe: (tell: (event: Event) => void) => () => void,
  task: (event: Event) => Step<unknown>,
): Step {
  // The events are buffered, because the first one may come during `subscribe`, before it can be taken.
  const events: EventChannel<Event> = eventChannel(subscribe, buffers.expanding());
  try {
    while (true) {
      const event = (yield take(events)) as Event;
      yield fork(runTask, name, () => task(event));
    }
  } finally {
    events.close();
  }
}
