import { act, renderHook } from '@testing-library/react-native';

import { useHideOnScroll } from './useHideOnScroll';

/** Higher than half of the test window, which has a height of 1334. */
const HIGH_HEADER = 1000;

it.each([
  {
    name: 'are hidden while the list scrolls down, and appear when it scrolls up',
    headerHeight: 100,
    offsets: [400, 380, 374, 390, 420],
    hidden: [true, true, false, false, true],
  },
  {
    name: 'ignore the small moves of a trembling finger',
    headerHeight: 100,
    offsets: [400, 300, 320, 310, 324, 300],
    hidden: [true, false, false, false, false, false],
  },
  {
    name: 'stay when a list that was pulled beyond its top springs back',
    headerHeight: 100,
    offsets: [30, -80, 0],
    hidden: [true, false, false],
  },
  {
    name: 'are hidden over the beginning of a high header',
    headerHeight: HIGH_HEADER,
    offsets: [900, 500, 290, 100],
    hidden: [true, false, true, true],
  },
])('the buttons $name', ({ headerHeight, offsets, hidden }) => {
  const { result } = renderHook(() => useHideOnScroll());
  result.current.onHeaderLayout({ nativeEvent: { layout: { height: headerHeight } } } as never);
  const isHiddenAt = (y: number) => {
    act(() => result.current.onScroll({ nativeEvent: { contentOffset: { y } } } as never));
    return result.current.hide;
  };
  expect(offsets.map(isHiddenAt)).toEqual(hidden);
});
