import { settings } from '../settings';

/** Opened by "?showcase" in the page's address, in any build but the production one. */
export const isShowcaseOpen = () =>
  settings.environment !== 'production' &&
  new URLSearchParams(window.location.search).has('showcase');
