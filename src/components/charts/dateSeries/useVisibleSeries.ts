import { useMemo, useState } from 'react';

import { useLatestValue } from '#/utils/useLatestValue';

import type { ChartSeriesOptions } from './options';

/** Picks what a chart shows. What was chosen may be missing today, but there is always something to see. */
function pick<Series extends ChartSeriesOptions>(
  series: readonly Series[],
  ids: readonly string[],
) {
  const chosen = series.filter(({ id = '' }) => ids.includes(id));
  return chosen.length > 0 ? chosen : series.slice(0, 1);
}

/** Holds which lines or bars of a chart are shown. `onChange` gets their ids whenever the investor changes them. */
export function useVisibleSeries<Series extends ChartSeriesOptions>(
  series: readonly Series[],
  initial: readonly string[] | undefined,
  onChange?: (ids: readonly string[]) => void,
) {
  const [ids, setIds] = useState(initial ?? series.slice(0, 1).map(({ id = '' }) => id));
  const isSwitchable = series.length > 1 && series.every(({ id }) => id !== undefined);
  const shown = useMemo(
    () => (isSwitchable ? pick(series, ids) : [...series]),
    [series, ids, isSwitchable],
  );
  const { getLatest, report } = useLatestValue(ids, (next) => {
    setIds(next);
    // The chart is drawn first, because the whole app looks at what is saved.
    setTimeout(() => onChange?.(next));
  });

  function toggle(id: string) {
    const latest = getLatest();
    const visible = pick(series, latest);
    if (!visible.some((one) => one.id === id)) {
      // What stands in for a missing choice can be seen, and so stays beside the new one.
      report([...new Set([...latest, ...visible.map((one) => one.id ?? ''), id])]);
    } else if (visible.length > 1) {
      report(latest.filter((other) => other !== id));
    }
  }
  return { isSwitchable, shown, toggle };
}
