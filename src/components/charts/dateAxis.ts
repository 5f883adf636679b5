import {
  CHART_AXIS_COLOR__THEMED,
  CHART_LABEL_COLOR__THEMED,
  type ThemeContextValue,
} from '#/theme';
import { toPageJson } from '#/utils/webBridge';

import type { ChartOptions } from './ChartWebViewAdapter/chartTypes';

type Dates = {
  dates: readonly (string | number)[];
  /** Names some of the dates. This text runs in the chart page. */
  label: string;
  /** The colour of the vertical lines at dates that have a name. */
  lineColor: string;
  /** True if the other dates have no line, because there would be too many. */
  hidesOthers?: boolean;
};

/** The grid and the x axis of a chart that has the names of its dates above it. */
export function buildDateAxis(
  { dates, label, lineColor, hidesOthers = false }: Dates,
  { choose }: ThemeContextValue,
) {
  const axisColor = choose(CHART_AXIS_COLOR__THEMED);
  return {
    grid: {
      padding: { top: -10, left: 0, right: 0, bottom: -26 },
      borderColor: axisColor,
      strokeDashArray: 4,
      xaxis: {
        lines: { show: true },
        _enhancer: `((line, index) => {
          const date = ${toPageJson(dates)}[index];
          if (date && ${label}(date)) {
            line.setAttribute('stroke', '${lineColor}');
          } else if (${hidesOthers}) {
            line.style.opacity = 0;
          }
        })`,
      },
    },
    xaxis: {
      categories: dates,
      tickPlacement: 'between',
      position: 'top',
      axisBorder: { color: axisColor },
      axisTicks: { show: false },
      labels: {
        rotate: 0,
        rotateAlways: false,
        hideOverlappingLabels: false,
        showDuplicates: false,
        style: { colors: choose(CHART_LABEL_COLOR__THEMED) },
        formatter: label,
      },
    },
  } satisfies ChartOptions;
}
