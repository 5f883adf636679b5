import type { ReactNode } from 'react';
import { View } from 'react-native';

import { ChartSize } from '#/utils/dateSeries';

import { ChartLegendList } from '../ChartLegendList/ChartLegendList';
import { ChartSizeSwitcher } from '../ChartSizeSwitcher/ChartSizeSwitcher';
import { PersonalChartSizeSwitcher } from '../ChartSizeSwitcher/PersonalChartSizeSwitcher';
import { NoDataText } from '../NoDataText/NoDataText';

import { ChartPlace } from './ChartPlace';
import type { ChartSeriesOptions } from './options';
import type { useVisibleSeries } from './useVisibleSeries';

/** What a chart tells of the investor's choices. A chart without a `chartKey` remembers none. */
export type ChartChoices = {
  chartKey?: string;
  updateChartOptions?: (size: number) => void;
  updatePersonalSharedChartSettings?: (change: {
    chartKey: string;
    setting: string;
    settingValue: unknown;
  }) => void;
};

export type FrameProps = ChartChoices & {
  /** The period that the investor has chosen, in days. */
  size?: number;
  /** The period of the points, if that is another one. This is so until the points of the chosen period have come. */
  dataSize?: number;
  height?: number;
  hideSizeSwitcher?: boolean;
  hideLegend?: boolean;
  allowedSizes?: readonly number[];
  disablePersonalSizeSwitcher?: boolean;
};

/** Returns a function that saves a choice for this chart; undefined if the chart remembers none. */
export const saverOf =
  ({ chartKey, updatePersonalSharedChartSettings: save }: ChartChoices, setting: string) =>
  (settingValue: unknown) =>
    chartKey && save?.({ chartKey, setting, settingValue });

type Props = FrameProps & {
  series: readonly ChartSeriesOptions[];
  visibility: ReturnType<typeof useVisibleSeries>;
  hasPoints: boolean;
  children: ReactNode;
};

/** A chart with its periods and its legend. Without enough points it says so, but another period can still be chosen. */
export function DateSeriesChartFrame({
  size = ChartSize.All,
  dataSize = size,
  height,
  hideSizeSwitcher,
  hideLegend,
  allowedSizes,
  disablePersonalSizeSwitcher,
  series,
  visibility: { isSwitchable, shown, toggle },
  hasPoints,
  children,
  ...choices
}: Props) {
  const Switcher = disablePersonalSizeSwitcher ? ChartSizeSwitcher : PersonalChartSizeSwitcher;
  const canHaveMore = hasPoints || size !== ChartSize.All || dataSize !== ChartSize.All;
  const changeSize = (next: number) => {
    choices.updateChartOptions?.(next);
    saverOf(choices, 'size')(next);
  };
  return (
    <View>
      {hasPoints ? (
        children
      ) : (
        <ChartPlace height={height}>
          <NoDataText />
        </ChartPlace>
      )}
      {!hideSizeSwitcher && canHaveMore && (
        <Switcher size={size} allowedSizes={allowedSizes} onChange={changeSize} />
      )}
      {!hideLegend && hasPoints && (
        <ChartLegendList
          series={series}
          visibleSeries={shown.map(({ id = '' }) => id)}
          allowSeriesVisibleManage={isSwitchable}
          onSeriesSelected={toggle}
        />
      )}
    </View>
  );
}
