import { useCallback, useMemo, useState } from 'react';
import { View } from 'react-native';

import { isThemedValue, useThemeContext } from '#/theme';
import type { DateSeriesPoint } from '#/utils/dateSeries';
import { readInstant } from '#/utils/format';

import { ChartCorridorBars, type ChartCorridor } from '../ChartCorridorBars/ChartCorridorBars';
import { ChartWebViewAdapter } from '../ChartWebViewAdapter/ChartWebViewAdapter';
import { DateSeriesChartFrame, saverOf, type FrameProps } from '../dateSeries/DateSeriesChartFrame';
import {
  nameOf,
  type ChartSeriesOptions,
  type DateSeriesChartOptions,
  type LineChartConfig,
} from '../dateSeries/options';
import { chartThemedStyleBuilder } from '../dateSeries/styles';
import { useVisibleSeries } from '../dateSeries/useVisibleSeries';

import { buildLineOptions } from './lineOptions';
import { valueRange } from './valueRange';

export type LineChartProps = FrameProps &
  LineChartConfig & {
    /** Sorted by date. */
    data: readonly DateSeriesPoint[];
    options: DateSeriesChartOptions;
    corridor?: ChartCorridor;
  };

/** The height of the dates above the lines, where the value axis doesn't reach. */
const DATES_HEIGHT = 27;

type LineOptions = Pick<ChartSeriesOptions, 'fields' | 'original'>;

const columnsOf = ({ fields = [], original }: LineOptions) =>
  original && Object.fromEntries(fields.map((name) => [name, original.map((row) => row[name])]));

/**
 * Returns a function that makes a line for the chart page. It makes each line once, so that a press on the legend costs
 * nothing for those that stay.
 */
function prepareLines(points: readonly DateSeriesPoint[]) {
  const x = points.map(({ date }) => readInstant(date));
  const make = (series: ChartSeriesOptions) => ({
    id: series.id,
    name: nameOf(series),
    data: { x, y: points.map(series.valueSelector ?? (({ value }) => value)) },
    original: columnsOf(series),
  });
  const made = new Map<ChartSeriesOptions, ReturnType<typeof make>>();
  return (series: ChartSeriesOptions) => {
    const line = made.get(series) ?? make(series);
    made.set(series, line);
    return line;
  };
}

/** Lines over a period, with the buttons for other periods, and a legend that shows and hides lines. */
export function BaseLineApexDateSeriesChart({
  data,
  options: { series },
  corridor,
  height,
  visibleSeries,
  ...props
}: LineChartProps) {
  const styles = chartThemedStyleBuilder.use();
  const theme = useThemeContext();
  const [drawnHeight, setDrawnHeight] = useState(0);
  const noteSize = useCallback((_: number, drawn: number) => setDrawnHeight(drawn), []);
  const visibility = useVisibleSeries(series, visibleSeries, saverOf(props, 'chartTypes'));
  const { shown } = visibility;

  const { baseYValue, minYValue, axisDeltaScale, simpleAxisLabels } = props;
  const { yLabelFormatter, tooltipValueFormatter, annotationValueFormatter } = props;
  const lineOf = useMemo(() => prepareLines(data), [data]);
  const lines = useMemo(() => shown.map(lineOf), [shown, lineOf]);
  const range = useMemo(
    () =>
      valueRange(
        lines.flatMap((line) => line.data.y),
        { baseYValue, minYValue, corridor, axisDeltaScale },
      ),
    [lines, baseYValue, minYValue, corridor, axisDeltaScale],
  );
  const options = useMemo(
    () =>
      buildLineOptions(
        {
          colors: shown.map(({ color }) => (isThemedValue(color) ? theme.choose(color) : color)),
          range,
          corridor,
          baseYValue,
          simpleAxisLabels,
          yLabelFormatter,
          tooltipValueFormatter,
          annotationValueFormatter,
        },
        theme,
      ),
    [
      shown,
      range,
      corridor,
      baseYValue,
      simpleAxisLabels,
      yLabelFormatter,
      tooltipValueFormatter,
      annotationValueFormatter,
      theme,
    ],
  );

  const bars = corridor && (
    <ChartCorridorBars
      corridor={corridor}
      minYValue={range.min}
      maxYValue={range.max}
      chartHeight={drawnHeight - DATES_HEIGHT}
    />
  );
  return (
    <DateSeriesChartFrame
      {...props}
      height={height}
      series={series}
      visibility={visibility}
      hasPoints={data.length > 1}
    >
      <View style={styles.row}>
        {bars}
        <View style={styles.chart_container}>
          <ChartWebViewAdapter
            options={options}
            series={lines}
            height={height}
            onLayoutChanged={noteSize}
          />
        </View>
        {bars}
      </View>
    </DateSeriesChartFrame>
  );
}
