import { render, screen } from '@testing-library/react-native';

import type { PortfolioContract } from '#/api/portfolioContract';

import { PortfolioContractCardItem } from './PortfolioContractCardItem';

const contract = {
  company: 'ООО «Ель»',
  loan_name: 'Ель-1',
  loan_isin: 'RU000A104KM0',
  interest_rate: 0.165,
  rating: 'BBB+',
  term: 360,
  status: 'active',
  purchased_amount: 1500,
  profit: 0,
} as PortfolioContract;

it.each([
  [{}, ['ЕЛЬ-1', 'RU000A104KM0\n16,5 % | 7 | 360', '1 500 ₽']],
  [{ profit: 12.4, loan_name: '' }, ['ООО «Ель»', expect.anything(), '1 500 ₽', '+12 ₽']],
  [{ profit: -12.6, loan_isin: undefined }, ['ЕЛЬ-1', '16,5 % | 7 | 360', '1 500 ₽', '-13 ₽']],
  [{ rating: 'D', loan_isin: '' }, ['ЕЛЬ-1', '16,5 % | 360', '1 500 ₽']],
])('a contract with %j reads %j', (fields, expected) => {
  render(<PortfolioContractCardItem {...contract} {...fields} />);
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(expected);
});
