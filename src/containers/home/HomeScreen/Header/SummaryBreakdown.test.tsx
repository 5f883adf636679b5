import { render, screen } from '@testing-library/react-native';

import type { AccountData } from '#/api/profileAccount';

import { SummaryBreakdown } from './SummaryBreakdown';

const details = { interest: 1000, fine: 50, bonus: 20, sale: -200_000 };
const balance = { nkd: 87, nkd_ndfl: 13 } as AccountData['balance'];

/** The value that stands after a title. */
function read(title: string, summary: object) {
  render(
    <SummaryBreakdown
      summary={{ details, ...summary } as AccountData['summary']}
      balance={balance}
    />,
  );
  const texts = screen.getAllByText(/./).map(({ props }) => [props.children].flat().join(''));
  return texts[texts.indexOf(`${title}: `) + 1];
}

it.each([
  ['Процентный доход', {}, '+ 1 000,00 ₽'],
  ['НПД (начисленный)', {}, '+ 100,00 ₽'],
  ['Доход на вторичном рынке', {}, '-200 000,00 ₽'],
  ['Потери', { loss: 200 }, '- 200,00 ₽'],
  ['Потери', {}, '-'],
  ['Доход за друзей', { details: { referral_bonus: 0 } }, '0,00 ₽'],
])('shows "%s" of %j as %s', (title, summary, value) => {
  expect(read(title, summary)).toBe(value);
});

it('tells of friends only where the platform counts them', () => {
  render(<SummaryBreakdown />);
  expect(screen.queryByText(/друзей/)).not.toBeOnTheScreen();
});

it.each([
  ['tax is known', { profit_ndfl: 130, loss: 200 }, '+ 827,00 ₽'],
  ['no tax was due', { profit_ndfl: 0 }, '+ 1 157,00 ₽'],
  ["the tax isn't known", { loss: 200 }, '0,00 ₽'],
  ['only fractions of a kopeck are left', { profit_ndfl: 1156.9999 }, '0,00 ₽'],
])('counts the net income without the tax on what is still to be paid: %s', (_, results, net) => {
  const summary = { details: { ...details, sale: 0 }, ...results };
  expect(read('Доход за вычетом НДФЛ', summary)).toBe(net);
});
