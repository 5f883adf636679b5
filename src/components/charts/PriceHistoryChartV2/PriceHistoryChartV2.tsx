import { useMemo } from 'react';

import { COLOR_PRIMARY } from '#/theme';
import { ChartSize, type DateSeriesPoint } from '#/utils/dateSeries';

import { BaseLineApexDateSeriesChart } from '../BaseLineApexDateSeriesChart/BaseLineApexDateSeriesChart';

import { priceRows } from './priceRows';

type Props = {
  /** The trades, sorted by date. Their `price` is a share of the nominal value. */
  data: readonly DateSeriesPoint[];
  /** The period in days; the whole history if it is 0 or left out. */
  size?: number;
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

/** The price of a loan on the secondary market, around its nominal value. */
export function PriceHistoryChartV2({ data, size, height, onOptionsChange }: Props) {
  const rows = useMemo(() => priceRows(data, size), [data, size]);
  return (
    <BaseLineApexDateSeriesChart
      data={rows}
      size={size}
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
