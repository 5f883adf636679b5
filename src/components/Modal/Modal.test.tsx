/*
 * Tests how sheets and cards ask to be closed: a gesture may call `onClose`, but the window stays
 * until its owner changes `isOpen`. The helpers find the window through whatever is rendered at
 * the moment, so each needs a `render` first. One mock is shared and cleared before each test.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';

import { PopupModal } from '../PopupModal/PopupModal';

import { Modal } from './Modal';

const close = jest.fn();
beforeEach(() => close.mockClear());

const pull = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { x: 0, y } },
  });
const goBack = () => fireEvent(screen.getByText('Займ'), 'requestClose');

const closings = {
  'a tap above the sheet': () => fireEvent.press(screen.getByLabelText('Закрыть')),
  'the way back': goBack,
  'a pull of 100': () => pull(-100),
};

it.each(Object.entries(closings))('a sheet asks its owner to close it on %s', (_, gesture) => {
  const { rerender } = render(
    <Modal isOpen onClose={close}>
      <Text>Займ</Text>
    </Modal>,
  );
  // One short of the limit: -99 must leave the sheet alone, while the -100 among the gestures
  // closes it.
  pull(-99);
  expect(close).not.toHaveBeenCalled();
  gesture();
  expect(close).toHaveBeenCalledTimes(1);
  screen.getByText('Займ');

  rerender(
    <Modal isOpen>
      <Text>Займ</Text>
    </Modal>,
  );
  // Without `onClose` the same gesture must neither throw nor hide the sheet.
  gesture();
  screen.getByText('Займ');
});

it('a card without a close button still closes by the other gestures', () => {
  const card = (notClosable: boolean) => (
    <PopupModal isOpen onClose={close} notClosable={notClosable} title={2}>
      <Text>Займ</Text>
    </PopupModal>
  );
  const { rerender } = render(card(false));
  screen.getByText('2');
  fireEvent.press(screen.getByLabelText('Закрыть'));
  expect(close).toHaveBeenCalledTimes(1);
  rerender(card(true));
  expect(screen.queryByLabelText('Закрыть')).toBeNull();
  // The count goes on from the press above, so 2 means one more call.
  goBack();
  expect(close).toHaveBeenCalledTimes(2);
});
