import type { UnknownAction } from 'redux';

/** What the action of a fetch tells of its reason. The action of one that the investor has asked for has no marks. */
export type FetchMarks = {
  /** True for one that the app makes by itself, to renew data that stay on the screen. If it fails, no toast tells of it. */
  isUnasked?: boolean;
  /**
   * True for one that the app repeats after a failure. A further one is no news: it neither counts as a sign that the platform
   * is down, nor as an error in the log, which would otherwise get one a minute from every screen without connection.
   */
  isRepetition?: boolean;
};

/** Marks the action of a fetch that the app makes by itself, to renew data that stay on the screen. */
export const asUnasked = (action: UnknownAction): UnknownAction & FetchMarks => ({
  ...action,
  isUnasked: true,
});

/** Marks the action of a fetch that the app repeats by itself after a failure. */
export const asRepetition = (action: UnknownAction): UnknownAction & FetchMarks => ({
  ...asUnasked(action),
  isRepetition: true,
});
