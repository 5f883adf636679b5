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
  {
    name: 'without a profit yet',
    fields: {},
    texts: ['ЕЛЬ-1', 'RU000A104KM0\n16,5 % | 7 | 360', '1 500 ₽'],
  },
  {
    name: 'with a profit, named by its company if the loan has no name',
    fields: { profit: 12.4, loan_name: '' },
    texts: ['ООО «Ель»', expect.anything(), '1 500 ₽', '+12 ₽'],
  },
  {
    name: 'with a loss and without an ISIN',
    fields: { profit: -12.6, loan_isin: undefined },
    texts: ['ЕЛЬ-1', '16,5 % | 7 | 360', '1 500 ₽', '-13 ₽'],
  },
  {
    name: 'with an unknown rating',
    fields: { rating: 'D', loan_isin: '' },
    texts: ['ЕЛЬ-1', '16,5 % | 360', '1 500 ₽'],
  },
])('the texts on the card of a contract $name', ({ fields, texts }) => {
  render(<PortfolioContractCardItem {...contract} {...fields} />);
  expect(screen.getAllByText(/./).map(({ props }) => props.children)).toEqual(texts);
});

it('screen readers say what the figures on the card are, and the status that its colour stands for', () => {
  const { rerender } = render(<PortfolioContractCardItem {...contract} profit={-12.6} />);
  expect(screen.getAllByText(/./).map(({ props }) => props.accessibilityLabel)).toEqual([
    undefined,
    'RU000A104KM0, ставка 16,5 %, рейтинг 7, срок 360 дней',
    'Вложено: 1 500 ₽',
    'Потери: -13 ₽',
  ]);

  const late = { ...contract, status: 'delayed', progress: 0.4 } as const;
  rerender(<PortfolioContractCardItem {...late} />);
  expect(screen.getByLabelText('Погашено 40%, задержан')).toBeOnTheScreen();

  rerender(<PortfolioContractCardItem {...contract} active_sell_contracts_count={1} />);
  expect(screen.getByLabelText(/срок 360 дней, есть заявки на рынке$/)).toBeOnTheScreen();
});
