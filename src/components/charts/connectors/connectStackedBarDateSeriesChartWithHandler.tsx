import { Loaded } from '#/components/blocks/Loaded/Loaded';
import { getChartSettingsState, updatePersonalSharedChartSettings } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ChartApiHandler,
  type ConnectOptions,
} from '#/state/framework';

import { BaseStackedBarApexDateSeriesChart } from '../BaseStackedBarApexDateSeriesChart/BaseStackedBarApexDateSeriesChart';
import { ChartLoader } from '../dateSeries/ChartPlace';
import type { BarChartConfig, DateSeriesChartOptions } from '../dateSeries/options';

import { useChartChoices } from './useChartChoices';

/** What a screen can say of a chart. The investor's choices are remembered under the `chartKey`. */
export type ConnectedChartProps = {
  chartKey?: string;
  hideLegend?: boolean;
  hideSizeSwitcher?: boolean;
  height?: number;
};

/** Makes a chart with bars of a handler's points. */
export function connectStackedBarDateSeriesChartWithHandler(
  chartHandler: ChartApiHandler,
  options: DateSeriesChartOptions,
  config: BarChartConfig,
) {
  const connectOptions = {
    selectors: {
      data: chartHandler.selector,
      dataSize: chartHandler.dataSize,
      size: chartHandler.size,
      basis: chartHandler.basis,
      sharedChartSettings: getChartSettingsState,
    },
    dispatch: {
      updateChartOptions: chartHandler.updateOptions,
      updatePersonalSharedChartSettings,
    },
    fetch: { chartHandler },
  } satisfies ConnectOptions;

  function SimpleChartWrapper(props: ConnectedChartProps & BoundProps<typeof connectOptions>) {
    const { chartKey, hideLegend, hideSizeSwitcher, height, load, data, dataSize } = props;
    const { size, visibleSeries } = useChartChoices({ ...props, config });
    return (
      <Loaded load={load} loader={<ChartLoader height={height} />}>
        <BaseStackedBarApexDateSeriesChart
          {...config}
          chartKey={chartKey}
          hideLegend={hideLegend}
          hideSizeSwitcher={hideSizeSwitcher}
          height={height}
          data={data ?? []}
          dataSize={dataSize}
          size={size}
          options={options}
          // A screen without this legend may have saved something else under the same key.
          visibleSeries={hideLegend ? config.visibleSeries : visibleSeries}
          updateChartOptions={props.updateChartOptions}
          updatePersonalSharedChartSettings={props.updatePersonalSharedChartSettings}
        />
      </Loaded>
    );
  }
  return connectFunctionalComponent(SimpleChartWrapper, connectOptions);
}
