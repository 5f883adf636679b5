import { useMemo } from 'react';
import { View } from 'react-native';

import { isThemedValue, useThemeContext } from '#/theme';
import {
  ChartSize,
  daysSince,
  fillDays,
  firstDataAreaAccFn,
  getChartDateRangeType,
  reduceAreaDateSeries,
  type DateSeriesPoint,
} from '#/utils/dateSeries';

import { ChartWebViewAdapter } from '../ChartWebViewAdapter/ChartWebViewAdapter';
import { DateSeriesChartFrame, saverOf, type FrameProps } from '../dateSeries/DateSeriesChartFrame';
import {
  nameOf,
  type BarChartConfig,
  type ChartSeriesOptions,
  type DateSeriesChartOptions,
} from '../dateSeries/options';
import { chartThemedStyleBuilder } from '../dateSeries/styles';
import { useVisibleSeries } from '../dateSeries/useVisibleSeries';

import { buildBarOptions } from './barOptions';

type BarChartProps = FrameProps &
  BarChartConfig & {
    /** Sorted by date. */
    data: readonly DateSeriesPoint[];
    options: DateSeriesChartOptions;
  };

/** Sets the last line of the tooltip apart, which is the total. */
export const INLINE_CSS_TOTAL_SERIES_TOOLTIP_LABEL = `
.apexcharts-tooltip-series-group:last-child { border-top: 1px solid #C8C8C8; padding-top: 3px; }
.apexcharts-tooltip-series-group:last-child .apexcharts-tooltip-marker { border: 1px solid #C8C8C8; }
`;

export const TOTAL_COLOR = '#FFF';

/** Arranges points into bars: one for each day, week, month or quarter. */
function arrangeBars(
  points: readonly DateSeriesPoint[],
  {
    dataSize: size = ChartSize.All,
    seriesToFuture,
    pointsReducer = firstDataAreaAccFn,
  }: Pick<BarChartProps, 'dataSize' | 'seriesToFuture' | 'pointsReducer'>,
) {
  const days = fillDays(points, { size, seriesToFuture, pointsReducer });
  const count = days[0] ? daysSince(days[0].date) : 0;
  return {
    rangeType: getChartDateRangeType(size, count),
    bars: reduceAreaDateSeries(days, {
      size,
      count,
      accumulator: pointsReducer,
      sliceFromStart: seriesToFuture,
    }),
  };
}

/** Draws nothing for 0, because even the lowest bar would have round corners. */
const valueOf = (
  bar: DateSeriesPoint,
  { valueSelector = ({ value }) => value }: ChartSeriesOptions,
) => Number(valueSelector(bar)) || null;

/** Bars over a period, with the buttons for other periods, and a legend that shows and hides parts of the bars. */
export function BaseStackedBarApexDateSeriesChart({
  data,
  options: { series },
  height,
  visibleSeries,
  ...props
}: BarChartProps) {
  const styles = chartThemedStyleBuilder.use();
  const theme = useThemeContext();
  const visibility = useVisibleSeries(series, visibleSeries, saverOf(props, 'chartTypes'));
  const { shown } = visibility;

  const { size, dataSize = size, seriesToFuture, pointsReducer } = props;
  const { renderTotalSeries, totalSeriesLabel = 'Итого' } = props;
  const { rangeType, bars } = useMemo(
    () => arrangeBars(data, { dataSize, seriesToFuture, pointsReducer }),
    [data, dataSize, seriesToFuture, pointsReducer],
  );
  const hasTotal = renderTotalSeries === true && shown.length > 1;
  const drawn = useMemo(() => {
    const parts = shown.map((one) => ({
      name: nameOf(one),
      data: bars.map((bar) => ({ x: bar.date, y: valueOf(bar, one) })),
    }));
    const total = {
      name: totalSeriesLabel,
      isTotal: true,
      data: bars.map(({ date }) => ({ x: date, y: 0 as number | null })),
    };
    return hasTotal ? [...parts, total] : parts;
  }, [bars, shown, hasTotal, totalSeriesLabel]);
  const { showMaxValueAnnotation, simpleAxisLabels, annotationValueFormatter } = props;
  const { yLabelFormatter, tooltipValueFormatter } = props;
  const options = useMemo(() => {
    const sums = bars.map((_, index) =>
      drawn.reduce((sum, part) => sum + (part.data[index]?.y ?? 0), 0),
    );
    const colors = shown.map(({ color }) => (isThemedValue(color) ? theme.choose(color) : color));
    return buildBarOptions(
      {
        colors: hasTotal ? [...colors, TOTAL_COLOR] : colors,
        rangeType,
        dates: bars.map(({ date }) => date),
        maximum: Math.max(0, ...sums),
        hasTotal,
        showMaxValueAnnotation,
        simpleAxisLabels,
        annotationValueFormatter,
        yLabelFormatter,
        tooltipValueFormatter,
      },
      theme,
    );
  }, [
    bars,
    drawn,
    shown,
    hasTotal,
    rangeType,
    theme,
    showMaxValueAnnotation,
    simpleAxisLabels,
    annotationValueFormatter,
    yLabelFormatter,
    tooltipValueFormatter,
  ]);

  return (
    <DateSeriesChartFrame
      {...props}
      height={height}
      series={series}
      visibility={visibility}
      hasPoints={data.length > 1}
    >
      <View style={styles.chart_container}>
        <ChartWebViewAdapter
          options={options}
          series={drawn}
          height={height}
          inlineCssStyles={hasTotal ? INLINE_CSS_TOTAL_SERIES_TOOLTIP_LABEL : undefined}
        />
      </View>
    </DateSeriesChartFrame>
  );
}
