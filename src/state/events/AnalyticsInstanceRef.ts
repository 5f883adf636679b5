export type AnalyticsParams = Readonly<Record<string, unknown>>;

/** What the page of the web analytics takes. */
export type AnalyticsInstance = {
  /** A screen was shown; `path` is its route, or the route and a tab: "market/requests". */
  hit(path: string): void;
  /** About the investor. */
  setUserParams(params: AnalyticsParams): void;
  /** About this visit. */
  setParams(params: AnalyticsParams): void;
};

/** The page while it is mounted; without it nobody is told anything. Callers wrap their calls in `safe`. */
export const AnalyticsInstanceRef: { current: AnalyticsInstance | undefined } = {
  current: undefined,
};
