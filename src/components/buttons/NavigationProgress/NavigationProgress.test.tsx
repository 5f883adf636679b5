import { render, screen } from '@testing-library/react-native';
import { StyleSheet, type ViewProps } from 'react-native';

import { COLOR_BACKGROUND, COLOR_PRIMARY } from '#/theme';

import { NavigationProgress } from './NavigationProgress';

it.each([
  { when: 'before the first step', currentStep: -1, filled: 0 },
  { when: 'at the first step', currentStep: 0, filled: 1 },
  { when: 'at the last step', currentStep: 4, filled: 5 },
])('fills $filled of 5 bars $when', ({ currentStep, filled }) => {
  render(<NavigationProgress stepsCount={5} currentStep={currentStep} />);
  const bars = screen.getByRole('progressbar').children as { props: ViewProps }[];
  const colors = bars.map(({ props }) => StyleSheet.flatten(props.style)?.backgroundColor);
  expect(colors).toEqual([
    ...Array<string>(filled).fill(COLOR_PRIMARY),
    ...Array<string>(5 - filled).fill(COLOR_BACKGROUND),
  ]);
});
