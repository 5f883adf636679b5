export type AnalyticsParams = Readonly<Record<string, unknown>>;

/** What the app can tell the page of the web analytics. */
export type AnalyticsInstance = {
  /** Reports that a screen was shown. `path` is its route, or the route and a tab, such as "market/requests". */
  hit(path: string): void;
  /** Reports facts about the investor. */
  setUserParams(params: AnalyticsParams): void;
  /** Reports facts about this visit. */
  setParams(params: AnalyticsParams): void;
};

/** The page of the web analytics while it is mounted. It may fail, so wrap each call in `safe`. */
export const AnalyticsInstanceRef: { current: AnalyticsInstance | undefined } = {
  current: undefined,
};
