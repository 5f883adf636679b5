import { fireEvent, render, screen } from '@testing-library/react-native';

import { Block } from './Block';

const HINT = 'Сколько ещё можно вложить сегодня';

it('explains itself by its title, and has no header without one', () => {
  const { rerender } = render(<Block hint={HINT} />);
  expect(screen.queryByRole('header')).not.toBeOnTheScreen();
  rerender(<Block title="Лимит" hint={HINT} />);
  expect(screen.queryByText(HINT)).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Лимит'));
  screen.getByText(HINT);
  fireEvent.press(screen.getByText('Понятно'));
  expect(screen.queryByText(HINT)).not.toBeOnTheScreen();
});
