import { render } from '@testing-library/react-native';

import { readAsChartPage, sentOptions } from '#test/chartPage';

import { CompanyRevenueChart } from './CompanyRevenueChart';

jest.mock('#/platform/shippedText', () => ({ readShippedText: async () => '<script>' }));

type GridLines = { _enhancer: (line: object, index: number) => void };

/** Draws the revenue of so many months from 2023 on. Returns what is written above its grid. */
async function labelsOf(months: number) {
  const data = Array.from({ length: months }, (_, month) => ({
    date: new Date(Date.UTC(2023, month, 1)).toISOString().slice(0, 10),
    amount: 100_000 * month,
  }));
  render(<CompanyRevenueChart data={data} />);
  const { xaxis, grid, annotations } = readAsChartPage(await sentOptions());
  const written = data.map(({ date }) => xaxis?.labels?.formatter?.(date));

  const { _enhancer: enhance } = { ...grid?.xaxis } as GridLines;
  const lines = [...data, undefined].map(() => ({ style: { opacity: 1 }, setAttribute: () => {} }));
  lines.forEach(enhance);
  // A line stands only where a label does.
  expect(lines.map(({ style }) => style.opacity)).toEqual([
    ...written.map((text) => (text ? 1 : 0)),
    0,
  ]);

  return {
    texts: written.filter(Boolean).join(' '),
    size: xaxis?.labels?.style?.fontSize,
    best: annotations?.yaxis?.[0]?.label?.text,
  };
}

it.each([
  [0, '', '12px', '0 ₽'],
  [24, '1K23 2K23 3K23 4K23 1K24 2K24 3K24 4K24', '12px', '2,3 млн ₽'],
  [25, '2023 2024 2025', '12px', '2,4 млн ₽'],
  [75, '2023 2024 2025 2026 2027 2028 2029', '8px', '7,4 млн ₽'],
])('names the periods of %p months', async (months, texts, size, best) => {
  expect(await labelsOf(months)).toEqual({ texts, size, best });
});
