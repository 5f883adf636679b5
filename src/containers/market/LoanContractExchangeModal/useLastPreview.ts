import { useState } from 'react';

import type { ExchangeOrderPreview } from '#/api/marketExchange';

type Previewed = { preview?: ExchangeOrderPreview };

/**
 * Remembers what a form showed last, because the store forgets a preview as soon as the investor changes the order. The
 * old figures stay, dimmed, until the new ones have come. After a failure nothing is left of them.
 */
export function useLastPreview<Figures extends Previewed>(now: Figures, hasFailed: boolean) {
  const [last, setLast] = useState<Figures>();
  const isNew = now.preview !== undefined && now.preview !== last?.preview;
  if (isNew) {
    setLast(now);
  } else if (hasFailed && last) {
    setLast(undefined);
  }
  const isOld = now.preview === undefined;
  return { isOld, figures: isOld ? (last ?? now) : now };
}
