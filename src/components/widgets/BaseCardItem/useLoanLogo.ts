import { useImageSource } from '#/components/text/imageSource/imageSource';
import { useStub } from '#/components/text/imageSource/stub';

type Pictures = { preview_small_url?: string; preview_url?: string; image_url?: string };

/** The logo of the company that borrows: the smallest there is, or the app's own if it has none. */
export const useLoanLogo = ({ preview_small_url, preview_url, image_url }: Pictures = {}) =>
  useImageSource(preview_small_url || preview_url || image_url, useStub());
