import { useMemo } from 'react';

import {
  CHART_AXIS_COLOR__THEMED,
  CHART_LABEL_COLOR__THEMED,
  COLOR_GREY__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_SECONDARY__THEMED,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';
import { formatAmountWithPostfixText } from '#/utils/format';
import { toPageJson } from '#/utils/webBridge';

import type { ChartOptions } from '../ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '../ChartWebViewAdapter/ChartWebViewAdapter';
import { labelOfMonths } from '../dateLabels';

/** The revenue of one month, which `date` begins. */
export type RevenuePoint = { date: string; amount: number };

function fontSizeFor(months: number) {
  if (months < 75) {
    return '12px';
  }
  return months < 115 ? '8px' : '6px';
}

function buildOptions(data: readonly RevenuePoint[], { theme, choose }: ThemeContextValue) {
  const dates = data.map(({ date }) => date);
  const maximum = Math.max(0, ...data.map(({ amount }) => amount));
  const label = labelOfMonths(data.length);
  const axisColor = choose(CHART_AXIS_COLOR__THEMED);
  const colors = [choose(COLOR_SECONDARY__THEMED), choose(COLOR_GREY__THEMED)];
  return {
    chart: {
      background: choose(COLOR_OFF_WHITE__THEMED),
      type: 'bar',
      toolbar: { show: false },
      zoom: { enabled: false, type: 'x', autoScaleYaxis: false },
      parentHeightOffset: 0,
    },
    grid: {
      padding: { top: -10, left: 0, right: 0, bottom: -26 },
      borderColor: axisColor,
      strokeDashArray: 4,
      xaxis: {
        lines: { show: true },
        // Only a month that has a label keeps its line.
        _enhancer: `((line, index) => {
          const date = ${toPageJson(dates)}[index];
          line.style.opacity = date && ${label}(date) ? 1 : 0;
        })`,
      },
      yaxis: { lines: { show: false } },
    },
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
      categories: dates,
      tickPlacement: 'between',
      position: 'top',
      axisTicks: { show: false },
      labels: {
        // Without months, the library would write numbers.
        show: data.length > 0,
        rotate: 0,
        rotateAlways: false,
        hideOverlappingLabels: false,
        showDuplicates: false,
        offsetX: 0,
        style: { colors: choose(CHART_LABEL_COLOR__THEMED), fontSize: fontSizeFor(data.length) },
        formatter: label,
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
