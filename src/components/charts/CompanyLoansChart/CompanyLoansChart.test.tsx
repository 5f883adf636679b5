import { fireEvent, render, screen } from '@testing-library/react-native';

import { readAsChartPage, sentOptions } from '#test/chartPage';

import { CompanyLoansChart } from './CompanyLoansChart';

jest.mock('#/platform/shippedText', () => ({ readShippedText: async () => '<script>' }));

it('adds the debts up before it rounds them, and gives neighbours different colours', async () => {
  const data = ['Банки', 'Лизинг', 'Инвесторы'].map((title) => ({ title, amount: 1000.4 }));
  render(<CompanyLoansChart data={data} />);
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 300 } } });
  const { plotOptions, colors = [] } = readAsChartPage(await sentOptions());
  expect(plotOptions?.pie?.donut?.labels?.total?.formatter?.(undefined)).toBe('3 001 ₽');
  const [first, second, third] = colors as string[];
  expect(first).toBe(third);
  expect(first).not.toBe(second);
});
