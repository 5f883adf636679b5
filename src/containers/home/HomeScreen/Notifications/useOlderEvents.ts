import { useState } from 'react';

import type { AccountNotification } from '#/api/home';
import type { ListConfig } from '#/state/framework';

type Events = readonly AccountNotification[];

const NONE: Events = [];

/**
 * Keeps the events that the investor has scrolled to when the list is loaded anew, from its first page on: without them it
 * would grow short, and throw the investor back. What has happened doesn't change, so they may stay until they come again.
 */
export function useOlderEvents(loaded: Events | null = NONE, config?: ListConfig): Events {
  const events = loaded ?? NONE;
  const asked = JSON.stringify(config);
  const [last, setLast] = useState({ events, asked, shown: events });
  if (events === last.events) {
    return last.shown;
  }
  const shown = asked === last.asked ? joinOlder(events, last.shown) : events;
  setLast({ events, asked, shown });
  return shown;
}

function joinOlder(events: Events, before: Events): Events {
  const oldest = events.at(-1);
  const place = before.findIndex(({ id }) => id === oldest?.id);
  return place < 0 ? events : events.concat(before.slice(place + 1));
}
