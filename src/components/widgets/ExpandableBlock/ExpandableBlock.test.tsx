import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, type ViewStyle } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { Text } from '#/components/text/Text/Text';

import { ExpandableBlock } from './ExpandableBlock';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** The views around the content, from the nearest one. */
function frames() {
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

/** Lays the content out in its height, and gives how much of it is seen as soon as all is at rest. */
function seen(height?: number): unknown {
  const [content, window] = frames();
  if (height !== undefined) {
    fireEvent(content!, 'layout', { nativeEvent: { layout: { height } } });
  }
  act(() => jest.advanceTimersByTime(150));
  return StyleSheet.flatten(window?.props.style as ViewStyle).height;
}

it('shows all of its content while it is open, also what arrives later', () => {
  const heard: boolean[] = [];
  const block = (expanded: boolean) => (
    <ExpandableBlock title="График" expanded={expanded} onChange={(isOpen) => heard.push(isOpen)}>
      <Text>Платежи</Text>
    </ExpandableBlock>
  );
  const { rerender } = render(block(false));
  expect(seen()).toBeUndefined();
  expect(seen(100)).toBe(0);

  fireEvent.press(screen.getByText('График'));
  expect(seen()).toBe(100);
  expect(seen(640)).toBe(640);
  expect(seen(60)).toBe(60);
  expect(seen(5)).toBe(60);

  rerender(block(true));
  fireEvent.press(screen.getByText('График'));
  expect(seen()).toBe(0);
  expect(seen(200)).toBe(0);
  rerender(block(true));
  expect(seen()).toBe(0);
  expect(heard).toEqual([true, false]);
});
