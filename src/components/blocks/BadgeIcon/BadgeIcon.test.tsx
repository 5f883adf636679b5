import { render, screen } from '@testing-library/react-native';

import { BadgeIcon } from './BadgeIcon';

it.each([
  [1, '1'],
  [9, '9'],
  [10, '9+'],
  ['12', '12'],
  ['новое', 'новое'],
])('for %j it says %s', (value, text) => {
  render(<BadgeIcon value={value} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

it.each([0, -3, Number.NaN, '', undefined, null])('for %j there is none', (value) => {
  render(<BadgeIcon value={value} />);
  expect(screen.toJSON()).toBeNull();
});
