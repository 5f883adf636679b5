import { useMemo } from 'react';

import type { ChartOptions } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '#/components/charts/ChartWebViewAdapter/ChartWebViewAdapter';
import { Container } from '#/components/pages/Container/Container';
import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import {
  COLOR_OFF_WHITE__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';
import { formatAmountText, formatPercentExt } from '#/utils/format';
import { toPageJson } from '#/utils/webBridge';

/** Some of the investor's money. The `amount` is NaN if the platform hasn't said how much it is. */
export type Asset = { title: string; color: string; amount: number; hint: string };

/** Amounts may be missing or null in an answer. */
export const readAmount = (amount: number | null | undefined) => amount ?? Number.NaN;

type Props = {
  /** The parts of the ring. */
  slices: readonly Asset[];
  /** The lines below it. */
  rows: readonly Asset[];
  /** What all shares refer to. It stands in the middle of the ring. */
  total: number;
  tooltipSpotMargin: number;
  /** Writes the value of a touched part. This text runs in the chart page. */
  tooltipFormatter: string;
};

type Drawing = Pick<Props, 'slices' | 'total' | 'tooltipFormatter'>;

function buildOptions(
  { slices, total, tooltipFormatter }: Drawing,
  { theme, choose }: ThemeContextValue,
) {
  const color = choose(COLOR_TITLE_ACTIVE__THEMED);
  const background = choose(COLOR_OFF_WHITE__THEMED);
  return {
    chart: { type: 'donut', background },
    states: { hover: { filter: { type: 'darken', value: 0.85 } } },
    plotOptions: {
      pie: {
        donut: {
          size: '75%',
          labels: {
            show: true,
            name: { show: false },
            value: { show: true, color, fontSize: '18px' },
            total: {
              show: true,
              showAlways: true,
              color,
              formatter: `(() => formatAmount(${toPageJson(total)}))`,
            },
          },
        },
      },
    },
    stroke: { colors: [background] },
    dataLabels: { enabled: false },
    legend: { show: false },
    colors: slices.map((slice) => slice.color),
    labels: slices.map(({ title }) => title),
    tooltip: {
      fillSeriesColor: false,
      y: { formatter: tooltipFormatter },
      theme,
    },
  } satisfies ChartOptions;
}

const shareOf = (amount: number, total: number) =>
  formatPercentExt(total ? amount / total : Number.NaN, { fractionDigits: 1, addSpace: false });

/** A ring that shows what some money consists of, and the amounts below it. */
export function AssetsDonut({ rows, tooltipSpotMargin, ...drawing }: Props) {
  const theme = useThemeContext();
  const { slices, total, tooltipFormatter } = drawing;
  const options = useMemo(
    () => buildOptions({ slices, total, tooltipFormatter }, theme),
    [slices, total, tooltipFormatter, theme],
  );
  const series = useMemo(() => slices.map(({ amount }) => amount || 0), [slices]);
  return (
    <>
      <ChartWebViewAdapter options={options} series={series} height={300} />
      <Container>
        {rows.map(({ title, color, amount, hint }) => (
          <LegendItem
            key={title}
            title={title}
            color={color}
            value={`${formatAmountText(amount)} (${shareOf(amount, total)})`}
            hint={hint}
            wraps
            tooltipSpotMargin={tooltipSpotMargin}
          />
        ))}
      </Container>
    </>
  );
}
