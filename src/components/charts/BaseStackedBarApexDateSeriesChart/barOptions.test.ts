import { THEME_CONTEXT_VALUES } from '#/theme/ThemeContext';
import { RangeType } from '#/utils/dateSeries';
import { readAsChartPage } from '#test/chartPage';

import { buildBarOptions } from './barOptions';

const read = (rangeType: RangeType, dates: string[], hasTotal = false) =>
  readAsChartPage(
    buildBarOptions(
      {
        rangeType,
        dates,
        hasTotal,
        maximum: 0,
        colors: [],
        showMaxValueAnnotation: true,
        tooltipValueFormatter: '(value => formatAmount(value))',
      },
      THEME_CONTEXT_VALUES.light,
    ),
  );

it.each([
  {
    type: RangeType.DAY,
    dates: ['2025-03-01', '2025-03-02', '2025-03-03', '2025-03-04'],
    labels: ['01.03.2025', '', '03.03.2025', ''],
    title: '01.03.2025',
  },
  {
    type: RangeType.WEEK,
    dates: ['2025-02-24', '2025-03-03', '2025-03-31', '2025-09-01', '2025-09-08'],
    labels: ["март'25", '', "апр.'25", "сент.'25", ''],
    title: '24.02.2025 - 02.03.2025',
  },
  {
    type: RangeType.MONTH,
    dates: ['2024-07-31', '2024-08-31'],
    labels: ['3K24', ''],
    title: 'июль 2024',
  },
  {
    type: RangeType.QUARTER,
    dates: ['2024-03-31', '2024-06-30'],
    labels: ['2024', ''],
    title: '1К24, янв. - март',
  },
])('names bars of the kind $type', ({ type, dates, labels, title }) => {
  const { xaxis, tooltip } = read(type, dates);
  expect(dates.map((date) => xaxis?.labels?.formatter?.(date))).toEqual(labels);
  expect(tooltip?.x?.formatter?.(dates[0] as never)).toBe(title);
});

it('tells the value of each part, 0 for a missing one, and their total', () => {
  const write = (hasTotal: boolean, value: number | null, seriesIndex: number) => {
    const { formatter } = [read(RangeType.DAY, [], hasTotal).tooltip?.y].flat()[0]!;
    const series = [[100], [null], [0]];
    return formatter?.(value as number, { series, seriesIndex, dataPointIndex: 0 });
  };
  expect([write(true, 100, 0), write(true, null, 1), write(true, 0, 2)]).toEqual([
    '100,00 ₽',
    '0,00 ₽',
    '100,00 ₽',
  ]);
  expect(write(false, 0, 2)).toBe('0,00 ₽');
});

it('has an axis even if all bars are 0', () => {
  expect(read(RangeType.DAY, []).yaxis).toMatchObject({ min: 0, max: 1 });
});
