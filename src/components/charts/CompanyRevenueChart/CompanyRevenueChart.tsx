import { useMemo } from 'react';

import {
  CHART_AXIS_COLOR__THEMED,
  COLOR_GREY__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_SECONDARY__THEMED,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';
import { formatAmountWithPostfixText } from '#/utils/format';

import type { ChartOptions } from '../ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '../ChartWebViewAdapter/ChartWebViewAdapter';
import { buildDateAxis } from '../dateAxis';
import { labelOfMonths } from '../dateLabels';

/** The revenue of one month, which `date` begins. */
export type RevenuePoint = { date: string; amount: number };

function fontSizeFor(months: number) {
  if (months < 75) {
    return '12px';
  }
  return months < 115 ? '8px' : '6px';
}

function buildOptions(data: readonly RevenuePoint[], themeContext: ThemeContextValue) {
  const { theme, choose } = themeContext;
  const maximum = Math.max(0, ...data.map(({ amount }) => amount));
  const axisColor = choose(CHART_AXIS_COLOR__THEMED);
  const { grid, xaxis } = buildDateAxis(
    {
      dates: data.map(({ date }) => date),
      label: labelOfMonths(data.length),
      lineColor: axisColor,
      hidesOthers: true,
    },
    themeContext,
  );
  const colors = [choose(COLOR_SECONDARY__THEMED), choose(COLOR_GREY__THEMED)];
  return {
    chart: {
      background: choose(COLOR_OFF_WHITE__THEMED),
      type: 'bar',
      toolbar: { show: false },
      zoom: { enabled: false, type: 'x', autoScaleYaxis: false },
      parentHeightOffset: 0,
    },
    grid: { ...grid, yaxis: { lines: { show: false } } },
    stroke: { curve: 'smooth', width: 1 },
    markers: { colors, size: 0 },
    colors,
    plotOptions: { bar: { borderRadius: 2 } },
    dataLabels: { enabled: false },
    legend: { show: false },
    annotations: {
      yaxis: [
        {
          y: maximum,
          borderColor: axisColor,
          strokeDashArray: 4,
          label: {
            text: formatAmountWithPostfixText(maximum),
            borderWidth: 0,
            offsetX: -5,
            style: { color: '#898A8C', fontSize: '12px', background: 'transparent' },
          },
        },
      ],
    },
    xaxis: {
      ...xaxis,
      labels: {
        ...xaxis.labels,
        // Without months, the library would write numbers.
        show: data.length > 0,
        style: { ...xaxis.labels.style, fontSize: fontSizeFor(data.length) },
      },
    },
    yaxis: {
      show: false,
      labels: { formatter: '(value => formatAmountWithPostfix(value, 1, CURRENCY_RUB))' },
    },
    tooltip: {
      // A finger anywhere above a bar will do, because the bars are thinner than a finger.
      shared: true,
      intersect: false,
      x: { formatter: "(date => parseDate(date).format('MMMM, YYYY'))" },
      y: { formatter: '(value => formatAmountShort(value, CURRENCY_RUB))' },
      theme,
    },
  } satisfies ChartOptions;
}

const NO_DATA: readonly RevenuePoint[] = [];

/** The monthly revenue of a company, with a line at its best month. */
export function CompanyRevenueChart({ data = NO_DATA }: { data?: readonly RevenuePoint[] }) {
  const theme = useThemeContext();
  const options = useMemo(() => buildOptions(data, theme), [data, theme]);
  const series = useMemo(
    () => [{ name: 'Выручка', data: data.map(({ date, amount }) => ({ x: date, y: amount })) }],
    [data],
  );
  return <ChartWebViewAdapter options={options} series={series} />;
}
