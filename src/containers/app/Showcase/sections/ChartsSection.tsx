/*
 * Shows the general chart adapter with a line, bars and tiles, and then the ready charts for a
 * company's revenue, its debts and a loan's price. The sample data is computed when the module
 * loads, except for the trades, which are counted back from the current day. Options are built
 * from the theme, since the charts take resolved colours. One state value, the number of months,
 * feeds both company charts.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';

import type { ChartOptions } from '#/components/charts/ChartWebViewAdapter/chartTypes';
import { ChartWebViewAdapter } from '#/components/charts/ChartWebViewAdapter/ChartWebViewAdapter';
import { CompanyLoansChart } from '#/components/charts/CompanyLoansChart/CompanyLoansChart';
import { CompanyRevenueChart } from '#/components/charts/CompanyRevenueChart/CompanyRevenueChart';
import { PriceHistoryChartV2 } from '#/components/charts/PriceHistoryChartV2/PriceHistoryChartV2';
import {
  CHART_AXIS_COLOR__THEMED,
  CHART_LABEL_COLOR__THEMED,
  COLOR_BLACK,
  COLOR_GREY__THEMED,
  COLOR_OFF_WHITE__THEMED,
  COLOR_PRIMARY__THEMED,
  COLOR_SECONDARY__THEMED,
  createStyleBuilder,
  useThemeContext,
  type ThemeContextValue,
} from '#/theme';
import { dateOfDay, dayNumber } from '#/utils/dateSeries';

import { Action, Line } from '../parts';

const styleBuilder = createStyleBuilder({ parts: { gap: 24 } });

/**
 * Steps of a fixed length are enough here, because the series is counted in UTC, where no day is
 * shortened or lengthened by a change of the clocks.
 */
const DAY = 86_400_000;
const FIRST_DAY = Date.UTC(2026, 0, 1);

/** A yield that rises over a year, with waves in it. */
const YIELD = Array.from({ length: 365 }, (_, day) => ({
  x: FIRST_DAY + day * DAY,
  y: day / 2000 + Math.sin(day / 20) / 100,
}));

/**
 * Date.UTC carries months above 11 into the next years: month 29 counted from January 2023 becomes
 * 2025-06-01. Building and printing in UTC keeps the day at 1 in every time zone.
 */
const MONTHS = Array.from({ length: 30 }, (_, month) => ({
  date: new Date(Date.UTC(2023, month, 1)).toISOString().slice(0, 10),
  amount: 2_400_000 + 900_000 * Math.sin(month / 2),
}));

/**
 * The markup and the ampersand in a title, and the fraction in an amount, are awkward input for
 * the chart to cope with.
 */
const DEBTS = [
  { title: 'Банки', amount: 14_200_000 },
  { title: 'Лизинг <b>«Ромашка»</b> & партнёры', amount: 5_350_000.4 },
  { title: 'Инвесторы платформы', amount: 2_800_000 },
];

const COMPANIES = ['ООО «Север»', 'ИП Ли', 'АО <i>Заря</i>', 'ООО «Строитель»', 'ООО «Юг»'];

/** Trades of the last 40 days. There is none on every third day. */
const makeTrades = () =>
  Array.from({ length: 40 }, (_, day) => ({
    date: dateOfDay(dayNumber(Date.now()) - 39 + day),
    price: 1 + Math.sin(day / 5) / 20,
  })).filter((_, day) => day % 3);

const LINE = [{ name: 'Доходность', data: YIELD }];

/**
 * The second series is half of the first: 2 400 000 and 1 200 000 in the first month. The 12
 * values pair up by position with the 12 categories in the options, so both slices have to stay
 * equal.
 */
const BARS = ['Проценты', 'Основной долг'].map((name, index) => ({
  name,
  data: MONTHS.slice(0, 12).map(({ amount }) => Math.round(amount / (index + 1))),
}));

const TILES = [
  { data: COMPANIES.map((x, index) => ({ x, y: Math.round(900_000 / (index + 1)) })) },
];

const plain = { toolbar: { show: false }, zoom: { enabled: false } };

/** The least that each kind of chart needs. */
function buildOptions({ theme, choose }: ThemeContextValue) {
  // Spread first into each chart, so that a chart can replace a part. The spread is shallow: a new
  // `tooltip` drops the whole common one, which is why the bars spread `common.tooltip` again to
  // keep its formatter, while the line writes its own for percents.
  const common = {
    colors: [COLOR_SECONDARY__THEMED, COLOR_PRIMARY__THEMED, COLOR_GREY__THEMED].map(choose),
    dataLabels: { enabled: false },
    legend: { show: false },
    grid: { borderColor: choose(CHART_AXIS_COLOR__THEMED), strokeDashArray: 4 },
    tooltip: { theme, y: { formatter: '(value => formatAmount(value))' } },
  } satisfies Partial<ChartOptions>;
  const background = choose(COLOR_OFF_WHITE__THEMED);
  const style = { colors: choose(CHART_LABEL_COLOR__THEMED) };
  // Formatters are source text and not functions. Names in them, such as formatAmountWithPostfix,
  // are not in scope in this module and have to exist where the text is run, so TypeScript cannot
  // catch a misspelt one.
  const amounts = { labels: { style, formatter: '(value => formatAmountWithPostfix(value))' } };
  return {
    line: {
      ...common,
      chart: { ...plain, type: 'line', background },
      stroke: { width: 2 },
      tooltip: { theme, y: { formatter: '(value => formatPercent(value))' } },
      xaxis: {
        type: 'datetime',
        tickAmount: 3,
        position: 'top',
        tooltip: { enabled: false },
        labels: { style, rotate: 0, formatter: '(date => formatDate(date))' },
      },
      yaxis: { labels: { style, formatter: '(value => formatPercentLong(value))' } },
    },
    bars: {
      ...common,
      chart: { ...plain, type: 'bar', stacked: true, background },
      tooltip: { ...common.tooltip, shared: true, intersect: false },
      xaxis: {
        categories: MONTHS.slice(0, 12).map(({ date }) => date),
        labels: { style, rotate: 0, formatter: "(date => parseDate(date).format('MMM'))" },
      },
      yaxis: amounts,
    },
    tiles: {
      ...common,
      chart: { ...plain, type: 'treemap', background },
      dataLabels: { enabled: true, style: { colors: [COLOR_BLACK] } },
      yaxis: amounts,
    },
  } satisfies Record<string, ChartOptions>;
}

/** Every kind of chart that the app has. */
export function ChartsSection() {
  const theme = useThemeContext();
  // Keeps the same options objects when only `months` or `size` changes, so the three adapters get
  // new ones just on a change of theme.
  const { line, bars, tiles } = useMemo(() => buildOptions(theme), [theme]);
  // Starts at 30; the actions set it to 12 or 0. At 0 the revenue is an empty array and the debts
  // are undefined, which shows both charts without data.
  const [months, setMonths] = useState(MONTHS.length);
  const [size, setSize] = useState(0);
  // Passing the function itself makes React call it once, on mount. Of the 40 days, those with an
  // index divisible by 3 are left out, which leaves 26. Index 39, the current day, is among those
  // dropped, so the newest trade is a day old.
  const [trades] = useState(makeTrades);
  // Cuts from the start, so 12 means the earliest year of the sample and not the latest.
  const revenue = useMemo(() => MONTHS.slice(0, months), [months]);
  return (
    <View style={styleBuilder.use().parts}>
      <Line>Линия</Line>
      <ChartWebViewAdapter options={line} series={LINE} />
      <Line>Столбцы</Line>
      <ChartWebViewAdapter options={bars} series={BARS} />
      <Line>Плитки</Line>
      <ChartWebViewAdapter options={tiles} series={TILES} />
      <Line>Выручка компании</Line>
      <CompanyRevenueChart data={revenue} />
      <Action title="Год" onPress={() => setMonths(12)} />
      <Action title="Без выручки и долгов" onPress={() => setMonths(0)} />
      <Line>Долги компании</Line>
      <CompanyLoansChart data={months > 0 ? DEBTS : undefined} />
      <Line>Цена займа</Line>
      <PriceHistoryChartV2 data={trades} size={size} onOptionsChange={setSize} />
    </View>
  );
}
