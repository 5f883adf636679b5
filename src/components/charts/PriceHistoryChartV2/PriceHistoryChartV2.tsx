import { useMemo } from 'react';
import { View } from 'react-native';

import { COLOR_PRIMARY } from '#/theme';
import { ChartSize, type DateSeriesPoint } from '#/utils/dateSeries';

import { BaseLineApexDateSeriesChart } from '../BaseLineApexDateSeriesChart/BaseLineApexDateSeriesChart';
import { ChartSizeSwitcher } from '../ChartSizeSwitcher/ChartSizeSwitcher';
import { NoDataText } from '../NoDataText/NoDataText';

import { priceRows } from './priceRows';

type Props = {
  /** The trades, sorted by date. Their `price` is a share of the nominal value. */
  data: readonly DateSeriesPoint[];
  /** The chosen period in days; the whole history if it is 0 or left out. */
  size?: number;
  /** The period of the trades, if that is another one: the chosen one may still be on its way. */
  dataSize?: number;
  height?: number;
  onOptionsChange?: (size: number) => void;
};

const OPTIONS = {
  series: [
    {
      id: 'price',
      title: 'Цена',
      color: COLOR_PRIMARY,
      valueSelector: ({ price }: DateSeriesPoint) => price,
    },
  ],
};

const PERIODS = [ChartSize.Week, ChartSize.Month, ChartSize.All];

const FORMATTER = '(value => formatPercentLong(value))';

/**
 * The price of a loan on the secondary market, around its nominal value. Without enough trades the investor can still
 * choose another period.
 */
export function PriceHistoryChartV2({
  data,
  size,
  dataSize = size,
  height,
  onOptionsChange,
}: Props) {
  const rows = useMemo(() => priceRows(data, dataSize), [data, dataSize]);
  if (rows.length < 2) {
    return (
      <View>
        <NoDataText short noPadding />
        {onOptionsChange && (
          <ChartSizeSwitcher size={size} allowedSizes={PERIODS} onChange={onOptionsChange} />
        )}
      </View>
    );
  }
  return (
    <BaseLineApexDateSeriesChart
      data={rows}
      size={size}
      dataSize={dataSize}
      options={OPTIONS}
      updateChartOptions={onOptionsChange}
      height={height}
      hideLegend
      simpleAxisLabels
      tooltipValueFormatter={FORMATTER}
      yLabelFormatter={FORMATTER}
      allowedSizes={PERIODS}
      disablePersonalSizeSwitcher
      baseYValue={1}
      axisDeltaScale={0.3}
    />
  );
}
