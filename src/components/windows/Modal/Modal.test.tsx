import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { use } from 'react';
import { ScrollView, Text } from 'react-native';

import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';
import { announce } from '#/platform/announce';
import { renderScreen } from '#test/renderScreen';
import { useLog } from '#test/testStore';

import { PopupModal } from '../PopupModal/PopupModal';

import { Modal } from './Modal';

jest.mock('#/platform/announce');

const close = jest.fn();
beforeEach(() => close.mockClear());

const pull = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: { contentOffset: { x: 0, y } },
  });
const goBack = () => fireEvent(screen.getByText('Займ'), 'requestClose');

const closingGestures = {
  'a tap above it': () => fireEvent.press(screen.getByLabelText('Закрыть')),
  "the phone's back button": goBack,
  'a pull of at least 100 points': () => [-100, -140, -90, -120].forEach(pull),
};

it.each(Object.entries(closingGestures))('a sheet calls onClose once for %s', (_, gesture) => {
  render(
    <Modal isOpen onClose={close}>
      <Text>Займ</Text>
    </Modal>,
  );
  pull(-99);
  expect(close).not.toHaveBeenCalled();
  gesture();
  expect(close).toHaveBeenCalledTimes(1);
  screen.getByText('Займ');
});

it('a sheet without onClose stays open, and offers no close button', () => {
  render(
    <Modal isOpen>
      <Text>Займ</Text>
    </Modal>,
  );
  goBack();
  pull(-100);
  screen.getByText('Займ');
  expect(screen.queryByLabelText('Закрыть')).not.toBeOnTheScreen();
});

describe("a window whose content can't be drawn", () => {
  useLog();

  it.each([
    ['sheet', Modal],
    ['card', PopupModal],
  ])('says so, and can be closed or drawn again: a %s', async (_, Window) => {
    let isBroken = true;
    const Loan = () => {
      if (isBroken) {
        throw new Error('There is no loan');
      }
      return <Text>Займ</Text>;
    };
    await renderScreen(
      {},
      <Window isOpen onClose={close}>
        <Loan />
      </Window>,
    );
    screen.getByText('Не удалось загрузить данные');
    fireEvent.press(screen.getByLabelText('Закрыть'));
    expect(close).toHaveBeenCalledTimes(1);
    isBroken = false;
    fireEvent.press(screen.getByText('Повторить'));
    screen.getByText('Займ');
  });
});

it("a card without a close button can still be closed by the phone's back button", () => {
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
  expect(screen.queryByLabelText('Закрыть')).not.toBeOnTheScreen();
  goBack();
  expect(close).toHaveBeenCalledTimes(2);
});

it.each([
  ['sheet', Modal],
  ['card', PopupModal],
])('the content of a %s scrolls that window, and not the page behind it', (_, Window) => {
  const scrollPage = jest.fn();
  function Content() {
    const { scrollTo } = use(ScrollContext);
    return <Text onPress={() => scrollTo?.({ x: 0, y: 0 })}>Займ</Text>;
  }
  render(
    <ScrollContext value={{ scrollTo: scrollPage }}>
      <Window isOpen>
        <Content />
      </Window>
    </ScrollContext>,
  );
  fireEvent.press(screen.getByText('Займ'));
  expect(scrollPage).not.toHaveBeenCalled();
});

it.each([
  ['a sheet', <Modal key="1" isOpen onClose={close} title="Займ" />, ['Займ']],
  [
    'a sheet whose title is a date',
    <Modal key="2" isOpen onClose={close} title="12.05.2026" accessibilityLabel="Событие" />,
    ['Событие'],
  ],
  [
    'a card without a title',
    <PopupModal key="3" isOpen onClose={close} accessibilityLabel="Займ" />,
    ['Займ'],
  ],
  // Its title is its first element, and so is read out anyway.
  ['a card with a title', <PopupModal key="4" isOpen onClose={close} title="Займ" />, []],
])('phones say once what has opened: %s', (_, window, words) => {
  jest.useFakeTimers();
  render(window);
  act(() => jest.advanceTimersByTime(5000));
  jest.useRealTimers();
  expect(jest.mocked(announce).mock.calls.flat()).toEqual(words);
});
