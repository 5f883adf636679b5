import { useMemo, useState } from 'react';
import { View } from 'react-native';

import { useFontScale } from '#/components/text/Text/fitting';
import { LegendItem } from '#/components/widgets/LegendItem/LegendItem';
import {
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_SECONDARY__THEMED,
  COLOR_TITLE_ACTIVE__THEMED,
  createStyleBuilder,
  FONT_SIZE_SMALL,
  FONT_SIZE_XSMALL,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';
import { formatAmountWithPostfixText } from '#/utils/format';

import type { ChartOptions } from '../ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '../ChartWebViewAdapter/ChartWebViewAdapter';

/** What a company owes to one creditor, or to a group of them. */
export type CompanyDebt = { title: string; amount: number };

const styleBuilder = createStyleBuilder({
  row: { flexDirection: 'row', marginTop: 20 },
  legend: { alignItems: 'flex-start', justifyContent: 'center' },
  legend__beside: { flex: 1, marginLeft: 10 },
  // Raises a short legend. A long one needs this room itself.
  legend_below: { flexGrow: 1, maxHeight: 20 },
  debt: { maxWidth: '100%' },
  // Beside the ring, large letters would break the names in the middle of a word, and cut off the amounts.
  row__large: { flexDirection: 'column', alignItems: 'center' },
  legend__below: { alignSelf: 'stretch', gap: 8 },
});

const CHART_SHARE = 0.6;

/** The ring has no room for long names. Its tooltip and the legend have the whole name. */
const SHORT_NAME = "(name => name.length > 13 ? name.slice(0, 12).trim() + '…' : name)";

const colorOf = (index: number) => (index % 2 ? COLOR_PRIMARY__THEMED : COLOR_SECONDARY__THEMED);

function buildOptions(data: readonly CompanyDebt[], { theme, choose }: ThemeContextValue) {
  const color = choose(COLOR_TITLE_ACTIVE__THEMED);
  const background = choose(COLOR_OFF_WHITE__THEMED);
  const total = Math.round(data.reduce((sum, { amount }) => sum + amount, 0));
  // A total of ten digits fits into the ring only if it is written smaller.
  const size = total < 1e9 ? FONT_SIZE_SMALL : FONT_SIZE_XSMALL;
  const text = { show: true, color, fontSize: `${size}px` };
  return {
    chart: { background, type: 'donut' },
    states: { hover: { filter: { type: 'darken', value: 0.85 } } },
    tooltip: {
      fillSeriesColor: false,
      y: { formatter: '(value => formatAmountShort(value, CURRENCY_RUB))' },
      theme,
    },
    plotOptions: {
      pie: {
        expandOnClick: false,
        donut: {
          size: '80%',
          labels: {
            show: true,
            name: { ...text, formatter: SHORT_NAME },
            value: {
              ...text,
              fontWeight: 300,
              formatter: '(value => formatAmountShort(value, CURRENCY_RUB))',
            },
            total: {
              ...text,
              fontWeight: 500,
              label: 'Итого',
              formatter: `(() => formatAmountShort(${total}, CURRENCY_RUB))`,
            },
          },
        },
      },
    },
    stroke: { colors: [background] },
    dataLabels: { enabled: false },
    legend: { show: false },
    colors: data.map((_, index) => choose(colorOf(index))),
    labels: data.map(({ title }) => title),
  } satisfies ChartOptions;
}

const NO_DATA: readonly CompanyDebt[] = [];

/** The debts of a company by creditor, with their total. */
export function CompanyLoansChart({ data = NO_DATA }: { data?: readonly CompanyDebt[] }) {
  const styles = styleBuilder.use();
  const theme = useThemeContext();
  const isLarge = useFontScale() > 1;
  const [width, setWidth] = useState(0);
  const options = useMemo(() => buildOptions(data, theme), [data, theme]);
  const series = useMemo(() => data.map(({ amount }) => amount), [data]);
  return (
    <View
      style={[styles.row, isLarge && styles.row__large]}
      onLayout={({ nativeEvent }) => setWidth(Math.floor(nativeEvent.layout.width * CHART_SHARE))}
    >
      {width > 0 && (
        <ChartWebViewAdapter options={options} series={series} width={width} aspectRatio={0.8} />
      )}
      <View style={[styles.legend, isLarge ? styles.legend__below : styles.legend__beside]}>
        {data.map(({ title, amount }, index) => (
          <LegendItem
            // oxlint-disable-next-line react/no-array-index-key -- two creditors may have the same name
            key={index}
            direction="vertical"
            style={styles.debt}
            title={title}
            color={colorOf(index)}
            value={formatAmountWithPostfixText(amount)}
          />
        ))}
        {!isLarge && <View style={styles.legend_below} />}
      </View>
    </View>
  );
}
