import { buffers, eventChannel, type EventChannel } from 'redux-saga';
import { fork, take } from 'redux-saga/effects';

import { runTask } from './listeners';
import type { Step } from './types';

/** Runs a task for everything that the phone reports, for as long as the store lives. */
export function* followEvents<Event extends object>(
  name: string,
  subscribe: (tell: (event: Event) => void) => () => void,
  task: (event: Event) => Step<unknown>,
): Step {
  // The first event may come while subscribing.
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
