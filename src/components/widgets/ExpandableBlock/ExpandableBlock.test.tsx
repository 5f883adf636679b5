import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, type ViewStyle } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { Text } from '#/components/text/Text/Text';

import { ExpandableBlock } from './ExpandableBlock';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** The native views around the content, beginning with the nearest one. */
function getViewsAround() {
  const views: ReactTestInstance[] = [];
  let view = screen.getByText('Платежи', { includeHiddenElements: true }).parent;
  while (view) {
    if (typeof view.type === 'string') {
      views.push(view);
    }
    view = view.parent;
  }
  return views;
}

/** Tells the block how high its content is, as the phone does whenever that changes. */
function layOutContent(height: number) {
  const [content] = getViewsAround();
  fireEvent(content!, 'layout', { nativeEvent: { layout: { height } } });
}

/** How much of the content is visible after the animation; undefined if there is no limit. */
function getVisibleHeight(): unknown {
  act(() => jest.advanceTimersByTime(150));
  const [, window] = getViewsAround();
  return StyleSheet.flatten(window?.props.style as ViewStyle).height;
}

it('shows all of its content while it is open, also what arrives later', () => {
  const changes: boolean[] = [];
  const block = (expanded: boolean) => (
    <ExpandableBlock title="График" expanded={expanded} onChange={(isOpen) => changes.push(isOpen)}>
      <Text>Платежи</Text>
    </ExpandableBlock>
  );
  const tapHeader = () => fireEvent.press(screen.getByText('График'));

  const { rerender } = render(block(false));
  expect(getVisibleHeight()).toBeUndefined();
  layOutContent(100);
  expect(getVisibleHeight()).toBe(0);

  tapHeader();
  expect(getVisibleHeight()).toBe(100);
  layOutContent(640);
  expect(getVisibleHeight()).toBe(640);
  layOutContent(60);
  expect(getVisibleHeight()).toBe(60);
  // Content as low as this is loading again, so the block keeps its height.
  layOutContent(5);
  expect(getVisibleHeight()).toBe(60);

  // Only taps open and close the block: a change of `expanded` has no effect.
  rerender(block(true));
  tapHeader();
  expect(getVisibleHeight()).toBe(0);
  layOutContent(200);
  expect(getVisibleHeight()).toBe(0);
  rerender(block(true));
  expect(getVisibleHeight()).toBe(0);
  expect(changes).toEqual([true, false]);

  // Two taps may come before the next drawing, and both count.
  act(() => [tapHeader, tapHeader].forEach((tap) => tap()));
  expect(getVisibleHeight()).toBe(0);
  expect(changes).toEqual([true, false, true, false]);
});
