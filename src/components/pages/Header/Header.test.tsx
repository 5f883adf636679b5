import { fireEvent, render, screen } from '@testing-library/react-native';

import { Header } from './Header';

it('shows the hint when the title is tapped', () => {
  render(<Header title="Доходность" hint="За последние 12 месяцев" value="18 %" />);
  expect(screen.queryByText('За последние 12 месяцев')).not.toBeOnTheScreen();
  fireEvent.press(screen.getByText('Доходность'));
  screen.getByText('За последние 12 месяцев');
});
