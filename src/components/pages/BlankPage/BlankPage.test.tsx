import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { use } from 'react';
import { RefreshControl, ScrollView } from 'react-native';

import { ScrollContext, type ScrollContextValue } from '../ScrollContext/ScrollContext';

import { BlankPage } from './BlankPage';

let scroll: ScrollContextValue;

function Content() {
  scroll = use(ScrollContext);
  return null;
}

it('reloads when it is pulled down, and shows a spinner only while it is loading', () => {
  const load = jest.fn();
  const { rerender } = render(<BlankPage />);
  expect(screen.UNSAFE_queryAllByType(RefreshControl).length).toBe(0);
  rerender(<BlankPage onRefresh={load} />);
  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  act(() => void control().onRefresh());
  expect(load).toHaveBeenCalledTimes(1);
  expect(control()).toMatchObject({ enabled: true, refreshing: false });

  rerender(<BlankPage onRefresh={load} loading />);
  expect(control().refreshing).toBe(true);
});

it('lets its content switch off scrolling, and ask how far the page is scrolled', () => {
  render(<BlankPage header={<Content />}>{null}</BlankPage>);
  expect(scroll).toEqual({});

  render(
    <BlankPage>
      <Content />
    </BlankPage>,
  );
  const view = () => screen.UNSAFE_getByType(ScrollView);
  fireEvent.scroll(view(), { nativeEvent: { contentOffset: { x: 0, y: 140 } } });
  expect(scroll.getOffset?.()).toBe(140);
  act(() => scroll.setScrollEnable?.(false));
  expect(view().props.scrollEnabled).toBe(false);
  expect(scroll.enabled).toBe(false);
});

it('adds no scroll view around content that scrolls by itself', () => {
  render(
    <BlankPage withoutScroll loading onRefresh={jest.fn()}>
      <Content />
    </BlankPage>,
  );
  expect(scroll).toEqual({});
  expect(screen.UNSAFE_queryAllByType(ScrollView).length).toBe(0);
});
