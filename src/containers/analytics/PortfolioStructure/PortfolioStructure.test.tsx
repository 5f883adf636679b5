import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

import { sentOptions } from '#test/chartPage';
import { renderScreen } from '#test/renderScreen';
import { useSandbox } from '#test/testStore';

import { DiversificationLevel } from './DiversificationLevel';
import { PortfolioDiversificationTab } from './PortfolioDiversificationTab';
import { PortfolioRiskTab } from './PortfolioRiskTab';
import { PortfolioStatusTab } from './PortfolioStatusTab';
import { PortfolioStructureTab } from './PortfolioStructureTab';

jest.mock('#/platform/shippedText', () => ({ readShippedText: async () => '<script>' }));

it.each([
  { max: 0.08, level: 0.03, angle: -30, figure: '3 %', picture: 'middle-light', grey: 4 },
  { max: 0.05, level: 0.035, angle: 0, figure: '3,5 %', picture: 'middle-light', grey: 3 },
  { max: 0.05, level: -0.01, angle: -120, figure: '-1 %', picture: 'high-light', grey: 6 },
  { max: 0.05, level: 0.09, angle: 120, figure: '9 %', picture: 'low-light', grey: 0 },
  { max: 0.12, level: 0.06, angle: 0, figure: '6 %', picture: 'low-light', grey: 3 },
  { max: 0.12, level: 0.0599, angle: -0.2, figure: '5,99 %', picture: 'middle-2-light', grey: 4 },
])('a level of $level on a scale up to $max', ({ max, level, angle, figure, picture, grey }) => {
  render(<DiversificationLevel max_level={max} current_level={level} count={142} />);
  const needle = screen.getByTestId('needle', { includeHiddenElements: true });
  const { transform } = StyleSheet.flatten(needle.props.style);
  expect(Number.parseFloat(transform[0].rotate)).toBeCloseTo(angle);
  expect(needle.props.source.testUri).toContain(`diversification-level-${picture}.png`);
  screen.getByText(figure);

  const labels = screen.getAllByText(/^\d,\d %$|^1\d,\d %$/, { includeHiddenElements: true });
  const colors = labels
    .filter(({ props }) => props.allowFontScaling === false)
    .map(({ props }) => StyleSheet.flatten(props.style).color);
  expect(colors.filter((color) => color === '#C8CED2')).toHaveLength(grey);
  expect(colors).toHaveLength(7);
});

const platform = useSandbox();

const answer = (data: object) =>
  platform.current.interfere('GET /invest/api/portfolio/analytics', {
    body: { status: 'OK', data },
  });

const NO_DATA = 'Недостаточно данных для отображения :(';

it('without its numbers, the gauge gives way to a text', async () => {
  answer({ diversification: { count: 3 } });
  await renderScreen({}, <PortfolioDiversificationTab />);
  expect(await screen.findByText(NO_DATA)).toBeOnTheScreen();
});

it('money in the safe is not counted as free, too', async () => {
  platform.current.world.accounts.forEach((account) => {
    account.money = { free: 1000, safe: 300 };
  });
  await renderScreen({}, <PortfolioStructureTab />);
  await screen.findByText(/^700,00\s₽/);
  screen.getByText(/^300,00\s₽/);
  expect((await sentOptions()).series.slice(2)).toEqual([700, 300]);
});

it('a missing amount reads "-", and the others are there', async () => {
  answer({ status: { active_good: 1500, restructured: null } });
  await renderScreen({}, <PortfolioStatusTab />);
  await screen.findByText(/^1 500,00\s₽ \(-\)$/);
  expect(screen.getAllByText('- (-)')).toHaveLength(2);
  expect((await sentOptions()).series).toEqual([1500, 0, 0]);
});

it.each([
  ['counts of 0', { risk: { AAA: [0, 0], C: [] } }, 2],
  ['no counts', { risk: {} }, 2],
  ['one loan', { risk: { AAA: [0, 1] } }, 1],
  ['unknown counts', {}, 1],
])(
  'with %s, the tab of risks has the right texts in the place of charts',
  async (_, data, count) => {
    answer(data);
    await renderScreen({}, <PortfolioRiskTab />);
    await screen.findByText('Ожидаемый доход и потери');
    expect(screen.getAllByText(NO_DATA)).toHaveLength(count);
  },
);

it('the average rate is the expected income and the expected losses together', async () => {
  answer({ yield: { expected_interest_rate: 0.17, expected_loss: 0.04 } });
  await renderScreen({}, <PortfolioRiskTab />);
  expect(await screen.findByText('21 %')).toBeOnTheScreen();
  expect(screen.getByLabelText('Ожидаемый доход: 17,0 %')).toBeOnTheScreen();
  expect(screen.getByLabelText('Ожидаемые потери: 4,0 %')).toBeOnTheScreen();
});
