/*
 * Checks which text a badge shows, and which values leave it undrawn.
 */
import { render, screen } from '@testing-library/react-native';

import { BadgeIcon } from './BadgeIcon';

it.each([
  [1, '1'],
  [9, '9'],
  [10, '9+'],
  ['12', '12'],
  ['новое', 'новое'],
])('shows the value %j as %s', (value, text) => {
  render(<BadgeIcon value={value} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

// NaN fails both `>= 10` and `> 0`, so it gets no text either.
it.each([0, -3, Number.NaN, '', undefined, null])('is not drawn for the value %p', (value) => {
  render(<BadgeIcon value={value} />);
  expect(screen.toJSON()).toBeNull();
});
