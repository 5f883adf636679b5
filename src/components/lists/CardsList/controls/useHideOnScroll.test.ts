import { act, renderHook } from '@testing-library/react-native';

import { useHideOnScroll } from './useHideOnScroll';

/** The window of the tests is 1334 high. */
const HIGH_HEADER = 1000;

it.each<[string, number, number[], boolean[]]>([
  [
    'stay away on the way down, and come on the way up',
    100,
    [400, 380, 374, 390, 420],
    [true, true, false, false, true],
  ],
  [
    'take no notice of a trembling finger',
    100,
    [400, 300, 320, 310, 324, 300],
    [true, false, false, false, false, false],
  ],
  ['count a pull beyond the top as the top', 100, [30, -80], [true, false]],
  ['leave a high header alone', HIGH_HEADER, [900, 500, 290, 100], [true, false, true, true]],
])('the buttons %s', (_, headerHeight, offsets, expected) => {
  const { result } = renderHook(() => useHideOnScroll());
  result.current.onHeaderLayout({ nativeEvent: { layout: { height: headerHeight } } } as never);
  const hidden = offsets.map((y) => {
    act(() => result.current.onScroll({ nativeEvent: { contentOffset: { y } } } as never));
    return result.current.hide;
  });
  expect(hidden).toEqual(expected);
});
