import { fireEvent, render, screen } from '@testing-library/react-native';

import { FancyAlertItem } from './FancyAlertItem';

const at = (pageX: number, pageY = 0) => ({ nativeEvent: { pageX, pageY } });

/** Puts a finger on the card, moves it sideways, and takes it away. */
function touch(distance: number) {
  const card = screen.getByRole('button', { name: /Бонус/ });
  fireEvent(card, 'pressIn', at(100));
  fireEvent.press(card, at(100 + distance));
}

it('is pressed by a touch, but not by a swipe that ends on it', () => {
  const press = jest.fn();
  render(<FancyAlertItem id="bonus" title="Бонус" onPress={press} />);
  touch(8.5);
  expect(press).not.toHaveBeenCalled();
  touch(8);
  expect(press.mock.calls).toEqual([['bonus']]);
});

it('can be closed without being opened', () => {
  const [press, close] = [jest.fn(), jest.fn()];
  render(<FancyAlertItem id="bonus" title="Бонус" closable onClose={close} onPress={press} />);
  fireEvent.press(screen.getByLabelText('Закрыть'));
  expect(close.mock.calls).toEqual([['bonus']]);
  expect(press).not.toHaveBeenCalled();
});
