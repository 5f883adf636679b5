import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { onBothSystems } from '#test/onBothSystems';

import { AboveWindows, useIsBottomOccupied, useWindowBottom } from './AboveWindows';
import { NativeWindow } from './NativeWindow';

const TOASTS = <Text>Не удалось</Text>;

const draw = (...open: string[]) => (
  <AboveWindows content={TOASTS}>
    {['first', 'second'].map((name) => (
      <NativeWindow key={name} isOpen={open.includes(name)} name={name} animation="slide" />
    ))}
  </AboveWindows>
);

/** Returns the name of the window in which the toasts are drawn, if they are in one. */
function placeOfToasts() {
  let view = screen.getByText('Не удалось').parent;
  while (view && view.props['aria-label'] === undefined) {
    view = view.parent;
  }
  return view?.props['aria-label'] as string | undefined;
}

onBothSystems(() => {
  it('toasts are drawn once, in the window that was opened last', () => {
    render(draw());
    expect(placeOfToasts()).toBeUndefined();
    for (const [open, place] of [
      [['first'], 'first'],
      [['first', 'second'], 'second'],
      [['first'], 'first'],
      [[], undefined],
    ] as const) {
      screen.rerender(draw(...open));
      expect(placeOfToasts()).toBe(place);
    }
  });
});

function Buttons() {
  useWindowBottom();
  return null;
}

const Toast = () => <Text>{useIsBottomOccupied() ? 'at the top' : 'at the bottom'}</Text>;
const TOAST = <Toast />;

it('toasts keep away from buttons at the bottom of the window or screen that is seen', () => {
  const app = (isOpen: boolean, content = <></>) => (
    <AboveWindows content={TOAST}>
      <Buttons />
      <NativeWindow isOpen={isOpen} animation="slide">
        {content}
      </NativeWindow>
    </AboveWindows>
  );
  const { rerender } = render(app(false));
  expect(screen.getByText(/^at/)).toHaveTextContent('at the top');
  rerender(app(true));
  expect(screen.getByText(/^at/)).toHaveTextContent('at the bottom');
  rerender(app(true, <Buttons />));
  expect(screen.getByText(/^at/)).toHaveTextContent('at the top');
});
