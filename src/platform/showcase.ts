/** False on phones: the showcase of components opens in the browser only. */
export const isShowcaseOpen = () => false;

export const showcaseSection = (): string | null => null;
