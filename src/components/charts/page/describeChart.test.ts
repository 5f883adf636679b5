import { readAsChartPage } from '#test/chartPage';

import { valueFormatter } from '../BaseStackedBarApexDateSeriesChart/barOptions';
import type { ChartOptions } from '../ChartWebViewAdapter/chartTypes';

import { describeChart } from './describeChart';
import { readSeries } from './readSeries';

const percent = '(value => formatPercent(value))';

const LINE: ChartOptions = { chart: { type: 'line' }, tooltip: { y: { formatter: percent } } };

/** Bars for a beginning, with the formatter that adds the total up. */
const BARS: ChartOptions = {
  chart: { type: 'bar', stacked: true },
  tooltip: { y: { formatter: valueFormatter('formatAmount', true) } },
};

const days = (...values: unknown[]) =>
  values.map((y, day) => [Date.UTC(2026, 0, 19 + day, 9), y] as const);

const bars = (dates: readonly string[], ...values: unknown[]) =>
  dates.map((x, index) => ({ x, y: values[index] }));

const MONTHS = ['2026-01-15', '2026-02-01', '2026-03-01'];
const QUARTERS = ['2025-03-31', '2025-06-30', '2025-09-30', '2025-10-02'];

it.each<[string, ChartOptions, readonly unknown[], string]>([
  [
    'lines, one of which has gaps and another one no point at all',
    LINE,
    [
      { name: 'NPL1+', data: days(0.05, 0.1388, 0, 0.1375, null) },
      { name: 'NPL15+', data: days(0.02, 0.02, 0.02, 0.02, 0.02) },
      { name: 'Дефолт', data: days(null, null, null, null, null) },
    ],
    '19.01.2026 – 23.01.2026. NPL1+: от 0 % до 13,88 %, в конце 13,75 %. NPL15+: 2 %',
  ],
  [
    'a line whose tooltip tells more than its value',
    {
      ...LINE,
      tooltip: { y: { formatter: '(() => "105.00 (+5.0%)")' } },
      yaxis: { labels: { formatter: percent } },
    },
    [{ name: 'IMOEX', data: days(0, 0.05), original: { value: [100, 105] } }],
    '19.01.2026 – 20.01.2026. IMOEX: от 0 % до 5 %, в конце 5 %',
  ],
  [
    'bars of months with their total',
    BARS,
    [
      { name: 'Доход', data: bars(MONTHS, 100, null, 20) },
      { name: 'Бонусы', data: bars(MONTHS, null, 50, 40) },
      { name: 'Итого', data: bars(MONTHS, 0, 0, 0), isTotal: true },
    ],
    'январь 2026 – март 2026. Доход: от 0,00 ₽ до 100,00 ₽, в конце 20,00 ₽. Бонусы: от 0,00 ₽ до 50,00 ₽, в конце 40,00 ₽. Итого: от 50,00 ₽ до 100,00 ₽, в конце 60,00 ₽',
  ],
  [
    'bars of quarters, with short amounts',
    { ...BARS, tooltip: { y: { formatter: '(value => formatAmountWithPostfix(value))' } } },
    [{ name: 'Выдано', data: bars(QUARTERS, 2_500_000, 100_000, 400_000, 100_000) }],
    '1 квартал 2025 – 4 квартал 2025. Выдано: от 100,0 тыс. ₽ до 2,5 млн ₽, в конце 100,0 тыс. ₽',
  ],
  [
    'a single bar, whose heading tells that it stands for a month',
    {
      chart: { type: 'bar' },
      tooltip: {
        x: { formatter: "(date => parseDate(date).format('MMMM, YYYY'))" },
        y: { formatter: '(value => formatAmount(value))' },
      },
    },
    [{ name: 'Выручка', data: bars(['2026-12-01'], 500) }],
    'декабрь, 2026. Выручка: 500,00 ₽',
  ],
  [
    'a line over something else than dates, and formatters that write HTML or nothing',
    {
      chart: { type: 'area' },
      xaxis: { categories: [0, 1, 2] },
      tooltip: {
        x: {
          formatter: '((_, { dataPointIndex }) => `<b>Возраст</b>: &lt; ${dataPointIndex + 1}`)',
        },
        y: { formatter: '(() => undefined)' },
      },
    },
    [{ name: '2026', data: [1, 2, null] }],
    'Возраст: < 1 – < 3. 2026',
  ],
  [
    'a ring',
    { chart: { type: 'donut' }, labels: ['Выплачивается', 'Дефолт', 'Задержан', 'В сейфе'] },
    [770, 0, 229, 1],
    'Выплачивается 77 %. Задержан 23 %. В сейфе меньше 1 %',
  ],
  [
    'bars of ratings',
    { ...BARS, xaxis: { categories: ['1', '2'] } },
    [
      { name: 'Выплачивается', data: [50, 25] },
      { name: 'NPL1+', data: [null, 25] },
      { name: 'Итого', data: [0, 0], isTotal: true },
    ],
    'Выплачивается 75 %. NPL1+ 25 %',
  ],
  [
    'groups of tiles',
    { chart: { type: 'treemap' } },
    [
      { name: 'Выплачивается', data: bars(['ИП Ли', 'ООО «Юг»'], 50, 40) },
      { name: 'Задержан', data: bars(['АО «Заря»'], 10) },
    ],
    'Выплачивается 90 %. Задержан 10 %',
  ],
  ['a ring without money', { chart: { type: 'donut' }, labels: ['Свободно'] }, [0], 'Нет данных'],
  ['no points', LINE, [{ name: 'Цена', data: [] }], 'Нет данных'],
])('describes %s', (_, options, series, text) => {
  const description = describeChart(readAsChartPage(options), readSeries(series) ?? []);
  expect(description).toBe(`График. ${text}`);
});
