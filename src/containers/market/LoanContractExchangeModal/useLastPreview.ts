import { useState } from 'react';

import type { ExchangeOrderPreview } from '#/api/marketExchange';

type Previewed = { preview?: ExchangeOrderPreview };

/** How the last request for a preview went. */
export type PreviewFetch = {
  fetching?: boolean;
  ready?: boolean;
  error?: string;
  refusal?: string;
};

/**
 * Remembers what a form showed last, because the store forgets a preview as soon as the investor changes the order. The
 * old figures stay, dimmed, until the new ones have come. After a failure nothing is left of them.
 */
export function useLastPreview<Figures extends Previewed>(now: Figures, fetched?: PreviewFetch) {
  const [last, setLast] = useState<Figures>();
  const hasFailed = fetched?.error !== undefined;
  // After some time in another app, the form still gets the preview from before while a new one is on its way.
  const isLatest = fetched?.ready === true && !fetched.fetching && !hasFailed;
  const isOld = !isLatest || now.preview === undefined;
  if (!isOld && now.preview !== last?.preview) {
    setLast(now);
  } else if (hasFailed && last) {
    setLast(undefined);
  }
  return { hasFailed, isOld, figures: isOld ? (last ?? now) : now };
}
