import { fireEvent, render, screen } from '@testing-library/react-native';

import { Text } from '#/components/text/Text/Text';

import { FancyAlertItem } from './FancyAlertItem';

const at = (pageX: number, pageY = 0) => ({ nativeEvent: { pageX, pageY } });

/** Puts a finger on the card, moves it sideways, and takes it away. */
function touch(distance: number) {
  const card = screen.getByRole('button', { name: /Бонус/ });
  fireEvent(card, 'pressIn', at(100));
  fireEvent.press(card, at(100 + distance));
}

it('opens its window by a press, but not by a swipe that ends on it', () => {
  const press = jest.fn();
  render(
    <FancyAlertItem id="bonus" title="Бонус" prefix="до 01.02.2026" onPress={press}>
      {(close) => <Text onPress={close}>Подробности</Text>}
    </FancyAlertItem>,
  );
  touch(8.5);
  expect(press).not.toHaveBeenCalled();
  expect(screen.queryByText('Подробности')).toBeNull();
  touch(8);
  expect(press.mock.calls).toEqual([['bonus']]);
  expect(screen.getByText('до 01.02.2026 Бонус')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Подробности'));
  expect(screen.queryByText('Подробности')).toBeNull();
});

it('can be closed without being opened', () => {
  const [press, close] = [jest.fn(), jest.fn()];
  render(<FancyAlertItem id="bonus" title="Бонус" closable onClose={close} onPress={press} />);
  fireEvent.press(screen.getByLabelText('Закрыть'));
  expect(close.mock.calls).toEqual([['bonus']]);
  expect(press).not.toHaveBeenCalled();
});
