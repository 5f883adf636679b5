import { render, screen } from '@testing-library/react-native';

import type { AccountData } from '#/api/profileAccount';

import { SummaryBreakdown } from './SummaryBreakdown';

const details = { interest: 1000, fine: 50, bonus: 20, sale: -200_000 };
const balance = { nkd: 87, nkd_ndfl: 13 } as AccountData['balance'];

/** Draws the breakdown, and returns the value in the row with this title. */
function valueOf(title: string, summary: object) {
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
  ['an income with a plus', 'Процентный доход', {}, '+ 1 000,00 ₽'],
  ['interest that is not paid yet before tax', 'НПД (начисленный)', {}, '+ 100,00 ₽'],
  ['a negative income with a minus', 'Доход на вторичном рынке', {}, '-200 000,00 ₽'],
  ['losses with a minus', 'Потери', { loss: 200 }, '- 200,00 ₽'],
  ['unknown losses as a dash', 'Потери', {}, '-'],
  ['a sum of 0 without a sign', 'Доход за друзей', { details: { referral_bonus: 0 } }, '0,00 ₽'],
])('shows %s', (_, title, summary, value) => {
  expect(valueOf(title, summary)).toBe(value);
});

it('leaves out the income from friends if the platform names none', () => {
  render(<SummaryBreakdown />);
  expect(screen.queryByText(/друзей/)).not.toBeOnTheScreen();
});

// Interest, fines, bonuses and the interest that isn't paid yet, less its tax, add up to 1157 ₽ here.
it.each([
  ['less tax and losses', { profit_ndfl: 130, loss: 200 }, '+ 827,00 ₽'],
  ['all of it if no tax was due', { profit_ndfl: 0 }, '+ 1 157,00 ₽'],
  ['0 while the tax is unknown', { loss: 200 }, '0,00 ₽'],
  ['0 if less than a kopeck is left', { profit_ndfl: 1156.9999 }, '0,00 ₽'],
])('the net income is the income %s', (_, results, net) => {
  const summary = { details: { ...details, sale: 0 }, ...results };
  expect(valueOf('Доход за вычетом НДФЛ', summary)).toBe(net);
});
