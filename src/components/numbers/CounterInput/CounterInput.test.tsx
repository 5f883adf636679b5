import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { CounterInput, CounterInputComponent } from './CounterInput';

const PRICE = { min: 0.05, max: 1.8, step: 0.001 };

const press = (name: 'Уменьшить' | 'Увеличить') =>
  fireEvent.press(screen.getByRole('button', { name }));

it.each([
  ['Уменьшить', 0.053, 0.05, '5,0%'],
  ['Увеличить', 1.797, 1.8, '180,0%'],
] as const)(
  '"%s" steps from %d exactly to the limit, and stays there',
  (name, start, bound, text) => {
    const reported: number[] = [];
    function Price() {
      const [price, setPrice] = useState<number>(start);
      const change = (value: number) => {
        reported.push(value);
        setPrice(value);
      };
      return <CounterInputComponent {...PRICE} value={price} onChange={change} />;
    }
    render(<Price />);
    for (let presses = 0; presses < 5; presses++) {
      press(name);
    }
    expect(reported).toHaveLength(3);
    expect(reported.at(-1)).toBe(bound);
    expect(screen.getByText(text)).toBeOnTheScreen();
  },
);

it.each<[string, unknown, string, number[]]>([
  ['a positive value', 0.955, '+95,5%', [1.955]],
  ['a positive value held as text', '+0.05', '+5,0%', [1.05]],
  ['a negative value', -0.05, '-5,0%', [0.95]],
  ['zero', 0, '0,0%', [1]],
  ['an undefined value, which has no steps', undefined, '-', []],
  ['null, which has no steps', null, '-', []],
  ['an empty text, which has no steps', '', '-', []],
])('shows %s, and steps up from it', (_, value, text, up) => {
  const onChange = jest.fn();
  render(<CounterInputComponent sign value={value} onChange={onChange} />);
  expect(screen.getAllByText(text)[0]).toBeTruthy();
  press('Увеличить');
  expect(onChange.mock.calls.flat()).toEqual(up);
});

it('shows an error only after the field has been touched', () => {
  const wrong = { input: { value: 1 }, meta: { error: 'Слишком дорого' } };
  const { rerender } = render(<CounterInput {...wrong} />);
  expect(screen.queryByText('Слишком дорого')).not.toBeOnTheScreen();
  rerender(<CounterInput {...wrong} meta={{ ...wrong.meta, touched: true }} />);
  expect(screen.getByText('Слишком дорого')).toBeOnTheScreen();
});
