import { useLayoutEffect, useState } from 'react';
import { createSelector } from 'reselect';

import { LoadFailure } from '#/components/blocks/Loaded/Loaded';
import { getChartSettingsState, updatePersonalSharedChartSettings } from '#/state/account';
import {
  connectFunctionalComponent,
  type BoundProps,
  type ChartApiHandler,
  type ConnectOptions,
  type StoreState,
  whenAsked,
} from '#/state/framework';
import type { DateSeriesPoint } from '#/utils/dateSeries';

import { BaseLineApexDateSeriesChart } from '../BaseLineApexDateSeriesChart/BaseLineApexDateSeriesChart';
import type { ChartCorridor } from '../ChartCorridorBars/ChartCorridorBars';
import { ChartLoader } from '../dateSeries/ChartPlace';
import type { DateSeriesChartOptions, LineChartConfig } from '../dateSeries/options';

import type { ConnectedChartProps } from './connectStackedBarDateSeriesChartWithHandler';
import { mergeSources } from './mergeSources';
import { useChartChoices } from './useChartChoices';

type ChartSource = { handler: ChartApiHandler; options: DateSeriesChartOptions };

/** What a handler holds: points, and the period that they were requested for. */
type Held = { points: readonly DateSeriesPoint[] | null; dataSize?: number };

/**
 * Draws what the sources have for a period. One that has failed has no line, as long as another one has some. Returns
 * undefined if there is nothing to draw because of a failure.
 */
function drawPicture(sources: readonly ChartSource[], held: readonly Held[], size?: number) {
  const current = held.map(({ points, dataSize }) => (dataSize === size ? points : null));
  const hasFailed = current.includes(null);
  return hasFailed && !current.some((points) => points?.length)
    ? undefined
    : mergeSources(
        sources.map(({ options }, index) => ({ options, points: current[index] ?? [] })),
      );
}

type Props = ConnectedChartProps & {
  corridor?: ChartCorridor;
  /** Called with the rows that the chart shows, whenever it shows others. Each has the values under the lines' ids. */
  onShown?: (rows: readonly DateSeriesPoint[] | undefined) => void;
};

/** Makes a chart with the lines of several handlers. All of them get the same period. */
export function connectMultiSourcesLineDateSeriesChart(
  sources: readonly ChartSource[],
  config: LineChartConfig,
) {
  const handlers = sources.map(({ handler }) => handler);
  const selectHeld = whenAsked(() =>
    createSelector(
      [
        ...handlers.map(({ selector }) => selector),
        ...handlers.map(({ dataSize }) => dataSize),
      ] as ((state: StoreState) => unknown)[],
      (...values): readonly Held[] =>
        handlers.map((_, index) => ({
          points: values[index] as Held['points'],
          dataSize: values[handlers.length + index] as Held['dataSize'],
        })),
    ),
  );
  const connectOptions = {
    selectors: {
      held: selectHeld,
      size: (state: StoreState) => handlers[0]?.size(state),
      sharedChartSettings: getChartSettingsState,
    },
    dispatch: {
      updateOptionsOf: (index: number, size: number) =>
        (handlers[index] as ChartApiHandler).updateOptions(size),
      updatePersonalSharedChartSettings,
    },
    fetch: Object.fromEntries(handlers.map((handler, index) => [`source_${index}`, handler])),
  } satisfies ConnectOptions;

  type Bound = Pick<
    BoundProps<typeof connectOptions>,
    | keyof (typeof connectOptions)['selectors']
    | keyof (typeof connectOptions)['dispatch']
    | 'load'
    | '__global_network_state'
  >;

  /** The last picture of the points, so that the next visit of a screen needn't merge them again. */
  const pictures = new WeakMap<
    readonly Held[],
    { size?: number; picture: ReturnType<typeof drawPicture> }
  >();
  const draw = (held: readonly Held[], size?: number) => {
    let last = pictures.get(held);
    if (!last || last.size !== size) {
      last = { size, picture: drawPicture(sources, held, size) };
      pictures.set(held, last);
    }
    return last.picture;
  };

  /** Keeps the last picture until all sources have answered or failed, so that no line of another period gets into it. */
  function usePicture({ held, size, load }: Bound) {
    const [drawn, setDrawn] = useState<
      Pick<Bound, 'held' | 'size'> & ReturnType<typeof mergeSources>
    >();
    if (!load.isFetching && load.state !== 'new' && drawn?.held !== held) {
      const picture = draw(held, size);
      if (picture) {
        setDrawn({ held, size, ...picture });
      }
    }
    return drawn;
  }

  function MultiSourceChartWrapper({ onShown, corridor, ...props }: Props & Bound) {
    const { updateOptionsOf, load } = props;
    const updateChartOptions = (period: number) =>
      handlers.forEach((_, index) => updateOptionsOf(index, period));
    const { size, visibleSeries } = useChartChoices({ ...props, config, updateChartOptions });
    const picture = usePicture(props);
    useLayoutEffect(() => onShown?.(picture?.rows), [onShown, picture]);

    if (!picture) {
      return load.isFetching || load.state === 'new' ? (
        <ChartLoader height={props.height} />
      ) : (
        <LoadFailure onRetry={load.reload} />
      );
    }
    return (
      <BaseLineApexDateSeriesChart
        {...config}
        chartKey={props.chartKey}
        hideLegend={props.hideLegend}
        hideSizeSwitcher={props.hideSizeSwitcher}
        height={props.height}
        corridor={corridor}
        data={picture.rows}
        options={picture.options}
        size={size}
        dataSize={picture.size}
        visibleSeries={visibleSeries}
        updateChartOptions={updateChartOptions}
        updatePersonalSharedChartSettings={props.updatePersonalSharedChartSettings}
      />
    );
  }
  return connectFunctionalComponent(MultiSourceChartWrapper, connectOptions);
}
