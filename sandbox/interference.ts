import { MALFORMATIONS, type Malformation } from './malformed';
import { Refusal, matchPath } from './routing';

/** What goes wrong with a route. A `status` or `body` is sent as the answer, and the route itself isn't carried out. */
export type Interference = {
  /** Milliseconds before the answer is sent. It is worked out at once, so that later changes don't show in it. */
  delay?: number;
  /** The answer is sent once this promise has resolved. */
  hold?: Promise<unknown>;
  status?: number;
  /** A string is sent as it is, so that a test can answer with something other than JSON. */
  body?: unknown;
  /** Sends back all that the request has carried, its access token included, in place of `body`. */
  echo?: boolean;
  /** Spoils the route's own answer. */
  malformed?: Malformation;
  /** Cuts the connection instead of answering: before ("request") or after ("answer") the route was carried out. */
  lose?: 'request' | 'answer';
  /** How many requests are affected. Without it, all of them until this is undone. */
  times?: number;
};

export type Interferences = ReturnType<typeof createInterferences>;

export function createInterferences() {
  /** Those without a path are for all routes. */
  let active: { method?: string; path?: string; how: Interference; left: number }[] = [];

  return {
    /**
     * Adds an interference and returns a function that undoes it. "*" stands for all routes. If several match a request,
     * the latest one counts.
     */
    add(route: string, how: Interference): () => void {
      const named = /^(?:(GET|POST) (\/\S*)|\*)$/.exec(route);
      const { status = 200, delay = 0, times = Infinity, malformed } = how;
      const isPossible = status >= 200 && status <= 599 && delay >= 0 && times >= 1;
      const isKnown = !malformed || MALFORMATIONS.includes(malformed);
      if (!named || !isPossible || !isKnown) {
        throw new Refusal(400, { detail: `Nothing to interfere with: ${route}` });
      }
      const [, method, path] = named;
      const entry = { method, path, how, left: times };
      active = [entry, ...active];
      return () => {
        active = active.filter((other) => other !== entry);
      };
    },

    /** The interference with a new request, which uses up one of its `times`. */
    take(method: string, path: string): Interference {
      const entry = active.find(
        (one) =>
          one.left > 0 && (!one.path || (one.method === method && matchPath(one.path, path))),
      );
      if (entry) {
        entry.left -= 1;
      }
      return entry?.how ?? {};
    },

    clear() {
      active = [];
    },
  };
}
