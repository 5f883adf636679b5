/*
 * Checks that a block's hint opens by its title and closes by the button within.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Block } from './Block';

const HINT = 'Сколько ещё можно вложить сегодня';

it('opens its hint when the title is tapped, and has no header without a title', () => {
  // A hint alone makes no header: `Block` asks for a title or an action.
  const { rerender } = render(<Block hint={HINT} />);
  expect(screen.queryByRole('header')).not.toBeOnTheScreen();
  rerender(<Block title="Лимит" hint={HINT} />);
  expect(screen.queryByText(HINT)).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Лимит'));
  screen.getByText(HINT);
  fireEvent.press(screen.getByText('Понятно'));
  expect(screen.queryByText(HINT)).not.toBeOnTheScreen();
});
