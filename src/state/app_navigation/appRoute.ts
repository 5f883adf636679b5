import { canOpenByName } from '#/routing/navigate';

/** What kind of place a route from the platform leads to: a screen of the app, or an outside address. */
export enum AppRouteType {
  EXTERNAL = 'external',
  SCREEN = 'screen',
}

/** An unchecked route, as it comes in a notification or in the platform's data. */
export type GivenRoute = { routeType: unknown; routePath: unknown };

type Query = Readonly<Record<string, unknown>>;

/** A screen or a window, with its parameters. */
export type Place = { name: string; query: Query };

export type AppRoute =
  | (Place & { type: AppRouteType.SCREEN; window?: Place })
  | { type: AppRouteType.EXTERNAL; address: string };

/** Decodes a part of a route. A text with a stray "%" can't be decoded, and is taken as it is. */
function decode(text: string) {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

function readValue(text: string) {
  if (text.trim() && Number.isFinite(Number(text))) {
    return Number(text);
  }
  return /^(true|false)$/i.test(text) ? text.toLowerCase() === 'true' : text;
}

/** Splits a text at the first separator. If there is none, the second part is missing. */
function divide(text: string, separator: string): [string, string?] {
  const index = text.indexOf(separator);
  return index < 0 ? [text] : [text.slice(0, index), text.slice(index + separator.length)];
}

function readQuery(text: string): Query {
  const values = new Map<string, unknown[]>();
  for (const piece of text.split('&').filter(Boolean)) {
    const [key, value] = divide(piece.replaceAll('+', ' '), '=');
    const name = decode(key);
    const read = value === undefined ? value : readValue(decode(value));
    values.set(name, [...(values.get(name) ?? []), read]);
  }
  return Object.fromEntries(
    [...values].map(([name, all]) => [name, all.length > 1 ? all : all[0]]),
  );
}

function readPlace(text: string): Place {
  const [name, query = ''] = divide(text, '?');
  return { name, query: readQuery(query) };
}

/** Reads a route. The path of a screen looks like "name?query#window?query". Returns undefined for an invalid route. */
export function readAppRoute({ routeType, routePath }: GivenRoute): AppRoute | undefined {
  if (typeof routePath !== 'string') {
    return undefined;
  }
  switch (routeType) {
    case AppRouteType.SCREEN: {
      const [screen, window] = divide(routePath, '#');
      return {
        type: routeType,
        ...readPlace(screen),
        ...(window && { window: readPlace(decode(window)) }),
      };
    }
    case AppRouteType.EXTERNAL:
      return { type: routeType, address: routePath };
    default:
      return undefined;
  }
}

/**
 * Whether a route leads somewhere in this version of the app. The platform also names screens of later ones, and may leave out
 * what a screen is to show.
 */
export function isKnownRoute(given: GivenRoute): boolean {
  const route = readAppRoute(given);
  return route?.type === AppRouteType.SCREEN
    ? canOpenByName(route.name, route.query)
    : route !== undefined;
}
