/*
 * Checks what a legend item shows in place of a missing value, and when it acts as a button.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { LegendItem } from './LegendItem';

it('shows a spinner until there is a value, but not if there will be none', () => {
  const { rerender } = render(<LegendItem title="Доход" />);
  screen.getByLabelText('Загрузка');
  rerender(<LegendItem title="Доход" value="5 ₽" />);
  screen.getByText('5 ₽');
  expect(screen.queryByLabelText('Загрузка')).not.toBeOnTheScreen();
  // The parts of a list are joined without a space unless the item is vertical, so one text is
  // found.
  rerender(<LegendItem title={['До', 'ход']} emptyValue />);
  screen.getByText('Доход');
  expect(screen.queryByLabelText('Загрузка')).not.toBeOnTheScreen();
});

it('tells its owner which item was tapped or held, but only if the owner listens to taps', () => {
  const heard: unknown[] = [];
  // The id is 0 so that the test fails if a falsy id gets lost on the way to the callbacks.
  const series = { id: 0, title: 'Доход', onLongPress: (id: number) => heard.push(['long', id]) };
  const { rerender } = render(<LegendItem {...series} />);
  // A long press handler alone doesn't make the item a button.
  expect(screen.queryByRole('button')).not.toBeOnTheScreen();
  rerender(<LegendItem {...series} onClick={(id) => heard.push(['tap', id])} />);
  fireEvent.press(screen.getByText('Доход'));
  fireEvent(screen.getByText('Доход'), 'longPress');
  expect(heard).toEqual([
    ['tap', 0],
    ['long', 0],
  ]);
});
