import { render, screen } from '@testing-library/react-native';
import { StyleSheet, type ViewProps } from 'react-native';

import { COLOR_BACKGROUND, COLOR_PRIMARY } from '#/theme';

import { NavigationProgress } from './NavigationProgress';

it.each([
  [-1, 0],
  [0, 1],
  [4, 5],
])('at the step %i of five it fills %i bars', (currentStep, filled) => {
  render(<NavigationProgress stepsCount={5} currentStep={currentStep} />);
  const bars = screen.getByRole('progressbar').children as { props: ViewProps }[];
  const colors = bars.map(({ props }) => StyleSheet.flatten(props.style)?.backgroundColor);
  expect(colors).toEqual([
    ...Array<string>(filled).fill(COLOR_PRIMARY),
    ...Array<string>(5 - filled).fill(COLOR_BACKGROUND),
  ]);
});
