import { render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';

import { ChartCorridorBars } from './ChartCorridorBars';

it.each([
  [{ normalMin: 0.015, normalMax: 0.035 }, [130, 40, 30]],
  [{ normalMax: 0.035 }, [130, 70, 0]],
  [{ normalMin: 0.015 }, [170, 0, 30]],
  [{}, []],
])('with the limits %p, the bars are %p high', (corridor, heights) => {
  render(<ChartCorridorBars corridor={corridor} minYValue={0} maxYValue={0.1} chartHeight={200} />);
  const [, ...bars] = screen.UNSAFE_queryAllByType(View);
  expect(bars.map(({ props }) => StyleSheet.flatten(props.style).height)).toEqual(heights);
});
