import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { ClickPicker, type ClickPickerProps } from './ClickPicker';

const ITEMS = [
  { label: 'За все время', value: '0' },
  { label: 'За год', value: '1' },
  { label: '', value: '2' },
];

it.each<[ClickPickerProps['value'], string, string]>([
  ['0', 'За все время', '1'],
  ['1', 'За год', '2'],
  ['2', '-', '0'],
  [1, 'За все время', '0'],
  [undefined, 'За все время', '0'],
])('shows the value %j as "%s", and changes to %j at a tap', (value, label, next) => {
  const change = jest.fn();
  render(<ClickPicker items={ITEMS} value={value} onChange={change} />);
  fireEvent.press(screen.getByText(label));
  expect(change.mock.calls).toEqual([[next]]);
});

it('goes on by two items for two taps that come before the next drawing', () => {
  const change = jest.fn();
  render(<ClickPicker items={ITEMS} value="0" onChange={change} />);
  const label = screen.getByText('За все время');
  act(() => [label, label].forEach((tapped) => fireEvent.press(tapped)));
  expect(change.mock.calls).toEqual([['1'], ['2']]);
});

it.each([
  ['without items', undefined],
  ['for an empty list', []],
])('draws nothing %s', (_, items) => {
  render(<ClickPicker items={items} value="1" />);
  expect(screen.toJSON()).toBeNull();
});
