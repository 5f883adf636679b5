import { settings } from '#/settings';

/** The section that "?showcase=buttons" in the page's address names; empty for "?showcase" alone, null without it. */
export const showcaseSection = (): string | null =>
  new URLSearchParams(window.location.search).get('showcase');

/** True if the page's address asks for the showcase of components, but never in a production build. */
export const isShowcaseOpen = () =>
  settings.environment !== 'production' && showcaseSection() !== null;
