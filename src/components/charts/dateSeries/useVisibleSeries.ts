import { useMemo, useState } from 'react';

import type { ChartSeriesOptions } from './options';

/** Holds which lines or bars of a chart are shown. `onChange` gets their ids whenever the investor changes them. */
export function useVisibleSeries<Series extends ChartSeriesOptions>(
  series: readonly Series[],
  initial: readonly string[] | undefined,
  onChange?: (ids: readonly string[]) => void,
) {
  const [ids, setIds] = useState(initial ?? series.slice(0, 1).map(({ id = '' }) => id));
  const isSwitchable = series.length > 1 && series.every(({ id }) => id !== undefined);
  const shown = useMemo(() => {
    const chosen = series.filter(({ id = '' }) => !isSwitchable || ids.includes(id));
    // What was chosen may be missing today. There is always something to see.
    return chosen.length > 0 ? chosen : series.slice(0, 1);
  }, [series, ids, isSwitchable]);

  function toggle(id: string) {
    const isVisible = shown.some((one) => one.id === id);
    if (isVisible && shown.length === 1) {
      return;
    }
    const next = isVisible ? ids.filter((other) => other !== id) : [...ids, id];
    setIds(next);
    // The chart is drawn first, because the whole app looks at what is saved.
    setTimeout(() => onChange?.(next));
  }
  return { isSwitchable, shown, toggle };
}
