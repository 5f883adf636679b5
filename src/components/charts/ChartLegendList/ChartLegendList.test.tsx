import { act, render, screen } from '@testing-library/react-native';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { arrangeLegend } from './arrangeLegend';
import { ChartLegendList } from './ChartLegendList';

it.each([
  [[100, 100, 100, 100], 3, [3, 1]],
  [[100, 100, 100, 100], 2, [2, 2]],
  [[100, 100], 0, [1, 1]],
  [[120, 120, 90, 90], 3, [2, 2]],
  [[500, 50, 50], 3, [1, 2]],
  [[156, 156], 3, [2]],
  [[157, 156], 3, [1, 1]],
])('entries of %p points stand in rows of at most %p like %p', (widths, maxRowSize, rows) => {
  const entries = widths.map((width) => ({ width }));
  const arranged = arrangeLegend(entries, { width: 320, gap: 8, maxRowSize });
  expect(arranged.map((row) => row.length)).toEqual(rows);
});

it.each([
  ['keeps its rows though an entry has been stretched to fill one', 120, [2, 1]],
  ['leaves room for the fraction of a point that a rounded width lacks', 146, [1, 1, 1]],
])('%s', (_, width, expected) => {
  const series = ['Доход', 'Возврат', 'Потери'].map((id) => ({ id, title: id, color: 'red' }));
  render(<ChartLegendList series={series} allowSeriesVisibleManage onSeriesSelected={jest.fn()} />);
  const layOut = (element: { props: { onLayout?: (event: object) => void } }, size: number) =>
    act(() => element.props.onLayout?.({ nativeEvent: { layout: { width: size } } }));
  const entries = () => screen.UNSAFE_getAllByType(TouchableOpacity);
  const rows = () =>
    screen
      .UNSAFE_getAllByType(View)
      .filter(({ props }) => StyleSheet.flatten(props.style)?.flexDirection === 'row')
      .map((row) => row.findAllByType(TouchableOpacity).length)
      .filter((count) => count > 0);

  layOut(screen.UNSAFE_getAllByType(View)[0]!, 300);
  entries().forEach((entry) => layOut(entry, width));
  expect(rows()).toEqual(expected);
  entries().forEach((entry) => layOut(entry, 150));
  expect(rows()).toEqual(expected);
});
