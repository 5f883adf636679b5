import { useEffectEvent, useLayoutEffect } from 'react';

import type { getChartSettingsState } from '#/state/account';
import type { networkStateHandler } from '#/state/framework';
import { ChartSize, readChartSize } from '#/utils/dateSeries';

import type { DateSeriesChartConfig } from '../dateSeries/options';

type Surroundings = {
  chartKey?: string;
  config: DateSeriesChartConfig;
  sharedChartSettings: ReturnType<typeof getChartSettingsState>;
  __global_network_state: ReturnType<typeof networkStateHandler.selector>;
  /** The period that the chart's handler holds. */
  size?: number;
  /** What the points have to agree with, if the handler has such a thing. */
  basis?: unknown;
  updateChartOptions: (size: number) => void;
};

/**
 * Returns the period and the lines that the investor has chosen for a chart, and gives the period to its handler. That
 * has to happen before the points are requested, so that they are requested only once: when the chart appears, and after
 * each global reset, which empties the handler. If the basis of the points changes, the handler then sees that they are
 * out of date.
 */
export function useChartChoices({
  chartKey,
  config,
  sharedChartSettings,
  __global_network_state: { cacheVersion },
  size,
  basis,
  updateChartOptions,
}: Surroundings) {
  const saved = chartKey === undefined ? undefined : sharedChartSettings[chartKey];
  const savedSize = typeof saved?.size === 'number' ? readChartSize(saved.size) : undefined;
  const ownSize = chartKey === undefined ? size : savedSize;
  const period = ownSize ?? config.size ?? ChartSize.Year;

  const givePeriod = useEffectEvent(() => updateChartOptions(period));
  // The points themselves are requested in an effect, and all layout effects come before those.
  // eslint-disable-next-line react/exhaustive-effect-dependencies, react-hooks/exhaustive-deps -- at each global reset
  useLayoutEffect(() => givePeriod(), [cacheVersion, basis]);

  const savedSeries = Array.isArray(saved?.chartTypes) ? saved.chartTypes : undefined;
  return {
    size: size ?? period,
    visibleSeries: (savedSeries as readonly string[] | undefined) ?? config.visibleSeries,
  };
}
