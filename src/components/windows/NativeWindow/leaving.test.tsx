import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useState, type ReactNode } from 'react';
import { Text } from 'react-native';

import { NativeWindow } from './NativeWindow';

/** Ends the slide of a closed window. */
let finishSlide = () => {};

/** Unlike the framework's own stand-in, a closed window stays on the screen until `finishSlide` is called. */
function mockModal(props: { visible: boolean; onShow: () => void; children: ReactNode }) {
  const { visible, onShow, children } = props;
  const [isDrawn, setDrawn] = useState(false);
  finishSlide = () => act(() => setDrawn(false));
  useEffect(() => {
    if (visible) {
      setDrawn(true);
      onShow();
    }
  }, [visible, onShow]);
  return isDrawn || visible ? children : null;
}

jest.mock('#/platform/NativeModal', () => ({
  ...jest.requireActual<object>('#/platform/NativeModal'),
  NativeModal: (props: Parameters<typeof mockModal>[0]) => mockModal(props),
}));

it('a closed window that is opened anew for something else shows that only once the old one is gone', () => {
  jest.useFakeTimers();
  const press = jest.fn();
  const draw = (isOpen: boolean, text: string) => (
    <NativeWindow isOpen={isOpen} animation="fade">
      <Text onPress={() => press(text)}>{text}</Text>
    </NativeWindow>
  );
  const pressAfterRest = (text: string) => {
    act(() => jest.advanceTimersByTime(400));
    fireEvent.press(screen.getByText(text));
  };
  const { rerender } = render(draw(true, 'first'));
  pressAfterRest('first');
  rerender(draw(false, ''));
  rerender(draw(true, 'second'));
  pressAfterRest('first');
  expect(press.mock.calls).toEqual([['first']]);
  finishSlide();
  pressAfterRest('second');
  expect(press.mock.calls).toEqual([['first'], ['second']]);
});
