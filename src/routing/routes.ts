/*
 * Every route with the parameters that its screen takes. A question mark after the type marks an optional parameter.
 */

/** The steps of signing in and registering. Their screens are removed when left, so that each visit begins anew. */
export const SIGN_IN_ROUTES = {
  'login-phone': { action: 'text?' },
  'login-password': {},
  'login-email': {},
  'login-reset-password': {},
} as const;

export const TAB_ROUTES = {
  /** Also the name of the first screen that a visitor sees. */
  home: {},
  market: { tab_id: 'text?' },
  portfolio: {},
  analytics: { page_id: 'text?', tab_id: 'text?' },
  chat: {},
} as const;

export const STACK_ROUTES = {
  /** Holds the tabs above. */
  main: {},
  stories: { story_id: 'number', slides_count: 'number?' },
  'tests-welcome': {},
  'tests-welcome-page': {},
  company: { loan_id: 'number', tab_id: 'text?' },
  'company-investing': { loan_id: 'number' },
  jivo: {},
  faq: {},
  autoinvest: { tab_id: 'text?', current_strategy: 'text?' },
  'autoinvest-strategies': {},
  'autoinvest-calculator-strategies': {},
  'tariff-description': { tariff: 'number' },
  documents: {},
  references: {},
  bonuses: {},
  'bonuses-tabs': { tab_id: 'text?' },
  'notifications-settings': {},
  security: {},
  'autoinvestment-pro': {},
  'credentials-settings': {},
  withdraw: {},
  'add-funds': {},
  'all-loan-requests': {},
  'all-waiting-requests': {},
  qualification: {},
  'market-loan-exchange': {},
  profile: {},
  'profile-tariffs': {},
  'profile-credentials': {},
  'profile-friends': {},
  'appearance-settings': {},
  'personal-manager': {},
  accounts: {},
  integrations: {},
  'portfolio-batch-sell': {},
  news: { newsId: 'number' },
  'cancel-restruct': { loan_id: 'number' },
  'featured-notifications': {},
  debug: {},
  'extra/frost-lottery': {},
} as const;

/** Screens that say why the app can't be used now. Visitors and signed-in investors have them. */
export const NOTICE_ROUTES = { Network: {}, AppNotSupported: {} } as const;

const ROUTES = { ...SIGN_IN_ROUTES, ...TAB_ROUTES, ...STACK_ROUTES, ...NOTICE_ROUTES } as const;

type Routes = typeof ROUTES;

export type RouteName = keyof Routes;
export type TabName = keyof typeof TAB_ROUTES;
export type StackName = keyof typeof STACK_ROUTES;

type ValueOf<Kind> = Kind extends `text${string}` ? string : number;

type Dispensable<Shape> = {
  [Key in keyof Shape]: Shape[Key] extends `${string}?` ? Key : never;
}[keyof Shape];

export type ParamsOf<Name extends RouteName> = {
  [Key in Exclude<keyof Routes[Name], Dispensable<Routes[Name]>>]: ValueOf<Routes[Name][Key]>;
} & { [Key in Dispensable<Routes[Name]>]?: ValueOf<Routes[Name][Key]> };

/** The routes that open without parameters. */
export type PlainRouteName = {
  [Name in RouteName]: object extends ParamsOf<Name> ? Name : never;
}[RouteName];

/** The arguments after a route's name in `navigate`: parameters are optional unless the route needs some. */
export type ParamsArgument<Name extends RouteName> = [Name] extends [PlainRouteName]
  ? [params?: keyof Routes[Name] extends never ? undefined : ParamsOf<Name>]
  : [params: ParamsOf<Name>];

/**
 * Properties of a button or link that may open a route: the route's name, and beside it the parameters that this route
 * takes. `To` is inferred from the property `to`, and is undefined without one.
 */
export type RouteProps<To extends RouteName | undefined> = { to?: To } & (To extends RouteName
  ? { to?: To } & ParamsOf<To>
  : unknown);

/** Parameters of a route that haven't been checked against the table above. */
export type RouteParams = Readonly<Record<string, unknown>>;

const isRoute = (name: string): name is RouteName => Object.hasOwn(ROUTES, name);

/** Whether the route is one of a signed-in investor's. */
export const isPrivate = (name: string) =>
  Object.hasOwn(TAB_ROUTES, name) || Object.hasOwn(STACK_ROUTES, name);

/**
 * The values of those parameters that the route can't do without. They tell which item a screen shows: a route that is open
 * already takes those of the next item, and stays the same otherwise.
 */
export const itemOfRoute = (name: string, params: RouteParams = {}): readonly unknown[] =>
  isRoute(name)
    ? Object.entries<string>(ROUTES[name]).flatMap(([key, kind]) =>
        kind.endsWith('?') ? [] : [params[key]],
      )
    : [];

/**
 * Checks one parameter from outside. Numbers also pass as texts, because every text of digits in a link has been turned
 * into a number before.
 */
function readValue(value: unknown, kind: string) {
  if (kind.startsWith('text')) {
    return typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;
  }
  return typeof value === 'number' && Number.isFinite(value) ? value : undefined;
}

/**
 * Picks the parameters that the route takes from those that came from outside. Returns undefined if the app has no such
 * route, or if a required parameter is missing or has the wrong type.
 */
export function readParams(name: string, given: RouteParams = {}): RouteParams | undefined {
  if (!isRoute(name)) {
    return undefined;
  }
  const params: Record<string, unknown> = {};
  for (const [key, kind] of Object.entries<string>(ROUTES[name])) {
    const value = readValue(given[key], kind);
    if (value !== undefined) {
      params[key] = value;
    } else if (!kind.endsWith('?')) {
      return undefined;
    }
  }
  return params;
}
