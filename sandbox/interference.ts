import { Refusal, matchPath } from './routing';

/** What goes wrong with a route. An answer given here stands in for the route's own, which isn't carried out. */
export type Interference = {
  /** Milliseconds before the answer; it still tells how things stood when the request came. */
  delay?: number;
  /** The answer waits for it. */
  hold?: Promise<unknown>;
  status?: number;
  /** A text goes out as it stands, so that an answer can be other than JSON. */
  body?: unknown;
  /** Cuts the connection before, or after, the request was carried out. */
  lose?: 'request' | 'answer';
  /** For how many requests; until undone unless given. */
  times?: number;
};

export type Interferences = ReturnType<typeof createInterferences>;

export function createInterferences() {
  let active: { method: string; path: string; how: Interference; left: number }[] = [];

  return {
    /** A later one for the same route goes before the earlier ones. Gives what undoes it. */
    add(route: string, how: Interference): () => void {
      const [, method, path] = /^(GET|POST) (\/\S*)$/.exec(route) ?? [];
      const { status = 200, delay = 0, times = Infinity } = how;
      if (!method || !path || !(status >= 200 && status <= 599 && delay >= 0 && times >= 1)) {
        throw new Refusal(400, { detail: `Nothing to interfere with: ${route}` });
      }
      const entry = { method, path, how, left: times };
      active = [entry, ...active];
      return () => {
        active = active.filter((other) => other !== entry);
      };
    },

    /** What the request that has just come must suffer. */
    take(method: string, path: string): Interference {
      const entry = active.find(
        (one) => one.left > 0 && one.method === method && matchPath(one.path, path),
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
