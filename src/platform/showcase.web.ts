import { settings } from '#/settings';

/** What "?showcase=buttons" in the page's address names; empty for "?showcase" alone. */
export const showcaseSection = (): string | null =>
  new URLSearchParams(window.location.search).get('showcase');

/** Never in a production build. */
export const isShowcaseOpen = () =>
  settings.environment !== 'production' && showcaseSection() !== null;
