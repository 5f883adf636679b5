/*
 * Presses the text inside the card, not the card itself, to show that the whole surface reacts and
 * hands over `value` unchanged.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { BlockSelectionButton } from './BlockSelectionButton';

it('reports its value for a press anywhere on the card, unless it is disabled', () => {
  const change = jest.fn();
  const card = (disabled: boolean) => (
    <BlockSelectionButton
      title="Консервативная"
      description="<p>Только <b>надёжные</b> займы</p>"
      value={{ id: 7 }}
      onChange={change}
      disabled={disabled}
    />
  );
  const { rerender } = render(card(false));
  fireEvent.press(screen.getByText('надёжные'));
  expect(change.mock.calls).toEqual([[{ id: 7 }]]);
  // The same mock goes on counting, so one call in total means the disabled card added none.
  rerender(card(true));
  fireEvent.press(screen.getByText('Консервативная'));
  expect(change).toHaveBeenCalledTimes(1);
});
