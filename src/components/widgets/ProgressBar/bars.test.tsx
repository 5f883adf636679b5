import { render, screen } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { GroupProgressBar } from '../GroupProgressBar/GroupProgressBar';
import { HorizontalProgressBar } from '../HorizontalProgressBar/HorizontalProgressBar';
import { StepProgressBar } from '../StepProgressBar/StepProgressBar';

import { filledPart, fillWidth } from './fill';

it.each([
  [0.456, '46%'],
  [1.3, '100%'],
  [-0.2, '0%'],
  [Number.NaN, '0%'],
  [Infinity, '0%'],
  [undefined, '0%'],
])('fills %p of a bar as %s', (value, width) => {
  expect(fillWidth(value)).toBe(width);
  expect(filledPart(value)).toBeCloseTo(Number.parseInt(width, 10) / 100, 1);
});

it('says how much it is, also where the bar is full', () => {
  render(<HorizontalProgressBar value={1.3} size="large" showLabel minValue={0} maxValue={5000} />);
  const texts = screen.getAllByText(/./).map(({ props }) => props.children as string);
  expect(texts).toEqual(['130%', '0 ₽', '5 000 ₽']);
});

it.each([
  [4, 0, 0],
  [4, 0.25, 1],
  [4, 0.26, 2],
  [4, 1, 4],
  [10, 0.3, 3],
  [3, 1 / 3, 1],
  [4, undefined, 0],
])('of %i steps %p lights %i', (stepsCount, value, lit) => {
  render(<StepProgressBar stepsCount={stepsCount} value={value} />);
  const cells = screen.getByRole('progressbar').children as ReactTestInstance[];
  expect(cells).toHaveLength(stepsCount);
  expect(cells.filter(({ props }) => (props.style as unknown[])[1])).toHaveLength(lit);
});

it('compares what is known, and draws nothing where all is zero', () => {
  const { rerender } = render(<GroupProgressBar values={[0.2, Number.NaN, 0.05]} renderTotal />);
  for (const text of ['20,0 %', '5,0 %', '25,0%']) {
    screen.getByText(text);
  }
  rerender(<GroupProgressBar values={[0, 0]} renderTotal />);
  expect(screen.toJSON()).toBeNull();
});
