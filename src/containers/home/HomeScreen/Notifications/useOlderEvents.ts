import { useState } from 'react';

import type { AccountNotification } from '#/api/home';
import type { ListConfig } from '#/state/framework';

type Events = readonly AccountNotification[];

const NONE: Events = [];

/**
 * Keeps the older events on the screen while the list is loaded again from its first page. Without them, the list would
 * become short, and the investor would lose their place. Past events don't change, so they are still right.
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
