/** The page of components for developers opens in the browser only. */
export const isShowcaseOpen = () => false;

export const showcaseSection = (): string | null => null;
