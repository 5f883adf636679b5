import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { CounterInput, CounterInputComponent } from './CounterInput';

const PRICE = { min: 0.05, max: 1.8, step: 0.001 };

const press = (name: 'Уменьшить' | 'Увеличить') =>
  fireEvent.press(screen.getByRole('button', { name }));

it.each([
  ['Уменьшить', 0.053, 0.05, '5,0%'],
  ['Увеличить', 1.797, 1.8, '180,0%'],
] as const)('%s: reaches the bound itself from %d, and stays there', (name, start, bound, text) => {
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
});

it.each<[unknown, string, number[]]>([
  [0.955, '+95,5%', [1.955]],
  ['+0.05', '+5,0%', [1.05]],
  [-0.05, '-5,0%', [0.95]],
  [0, '0,0%', [1]],
  [undefined, '-', []],
  [null, '-', []],
  ['', '-', []],
])('shows %j as %s and steps up to %j', (value, text, up) => {
  const onChange = jest.fn();
  render(<CounterInputComponent sign value={value} onChange={onChange} />);
  expect(screen.getAllByText(text)[0]).toBeTruthy();
  press('Увеличить');
  expect(onChange.mock.calls.flat()).toEqual(up);
});

it('says what is wrong once the field was touched', () => {
  const wrong = { input: { value: 1 }, meta: { error: 'Слишком дорого' } };
  const { rerender } = render(<CounterInput {...wrong} />);
  expect(screen.queryByText('Слишком дорого')).not.toBeOnTheScreen();
  rerender(<CounterInput {...wrong} meta={{ ...wrong.meta, touched: true }} />);
  expect(screen.getByText('Слишком дорого')).toBeOnTheScreen();
});
