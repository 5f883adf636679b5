import { render, screen } from '@testing-library/react-native';
import { StyleSheet, type ViewStyle } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { COLOR_GREY_LIGHT, COLOR_PRIMARY } from '#/theme';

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
])('a value of %p fills %s of a bar', (value, width) => {
  expect(fillWidth(value)).toBe(width);
  expect(filledPart(value)).toBeCloseTo(Number.parseInt(width, 10) / 100, 1);
});

it('a full bar still shows the true percentage', () => {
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
])('a bar of %i steps with the value %p lights %i', (stepsCount, value, lit) => {
  render(<StepProgressBar stepsCount={stepsCount} value={value} />);
  const steps = screen.getByRole('progressbar').children as ReactTestInstance[];
  const colors = steps.map(
    ({ props }) => StyleSheet.flatten<ViewStyle>(props.style).backgroundColor,
  );
  expect(colors).toEqual([
    ...Array<string>(lit).fill(COLOR_PRIMARY),
    ...Array<string>(stepsCount - lit).fill(COLOR_GREY_LIGHT),
  ]);
});

it('a bar of shares adds up the known values, and is absent if all are zero', () => {
  const { rerender } = render(<GroupProgressBar values={[0.2, Number.NaN, 0.05]} renderTotal />);
  for (const text of ['20,0 %', '5,0 %', '25,0%']) {
    screen.getByText(text);
  }
  rerender(<GroupProgressBar values={[0, 0]} renderTotal />);
  expect(screen.toJSON()).toBeNull();
});
