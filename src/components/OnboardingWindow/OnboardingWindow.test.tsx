/*
 * Tests the onboarding from its geometry to its buttons. The pure functions for the lit spot and
 * the card's place are checked with plain rectangles; the tooltip is then run with a faked layout
 * event, a faked scroll context and fake timers. The last cases press the navigation's links and
 * record which callbacks answer.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions, Text } from 'react-native';

import { ModalManager } from '../ModalManager/ModalManager';
import { ScrollContext } from '../ScrollContext/ScrollContext';
import { Tooltip } from '../Tooltip/Tooltip';

import { OnboardingNavigation, type OnboardingNavigationProps } from './OnboardingNavigation';
import { placeCard } from './placement';
import { computeStylesForRect } from './rects';

const rect = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });

// A margin of 5 grows the spot on each side: 100 - 5 = 95 across, 50 + 2 * 5 = 60 wide. The right
// part starts at 95 + 60 = 155 and the bottom one at 195 + 30 = 225, exactly where the spot ends.
it('lights the target with its margin, and covers the rest without gaps', () => {
  expect(computeStylesForRect(rect(100, 200, 50, 20), 5)).toMatchObject({
    spot: { left: 95, top: 195, width: 60, height: 30 },
    left: { width: 95 },
    top: { left: 95, width: 60, height: 195 },
    right: { left: 155 },
    bottom: { left: 95, width: 60, top: 225 },
  });
});

// In a window 800 high, a card goes above when the place below starts beyond 640 and the card is
// lower than 560. So 700 + 40 + 20 = 760 turns to 700 - 300 - 20 = 380, but a card of 600 stays at
// 760. At the right edge the pointer would lie at 290 and end at 310, beyond the card's 300, so it
// moves back to 280.
it.each([
  ['low', rect(20, 700, 100, 40), 300, { isAbove: true, top: 380 }],
  ['low, and the card is too high to stand above', rect(20, 700, 100, 40), 600, { top: 760 }],
  ['low, before the card is measured', rect(20, 700, 100, 40), undefined, { top: 680 }],
  ['high, and the card is almost too high', rect(20, 400, 100, 300), 500, { top: 0 }],
  ['in the middle', rect(20, 300, 101, 40), 300, { isAbove: false, top: 360, pointerLeft: 31 }],
  ['at the right edge', rect(300, 300, 60, 40), 300, { pointerLeft: 280 }],
])('places the card of a target that lies %s', (_, target, height, expected) => {
  const card = height ? rect(30, 0, 300, height) : undefined;
  expect(placeCard(target, card, 800)).toMatchObject(expected);
});

const H = Dimensions.get('window').height;

/** Lays the hinted text out at this place in the window; a scrolled page changes it. */
function layOut(place: { y: number }) {
  // The place is read at the call, so a test can move the target by changing the object it passed
  // in.
  const measureInWindow = (callback: (...values: number[]) => void) =>
    callback(10.4, place.y, 100, 20);
  fireEvent(screen.getByText('Ставка'), 'layout', { currentTarget: { measureInWindow } });
}

it('brings a low target into view by the place it has on the scrolled page, once', () => {
  jest.useFakeTimers();
  const scrollTo = jest.fn();
  render(
    <ModalManager>
      <ScrollContext value={{ scrollTo, getOffset: () => 300 }}>
        <Tooltip title="Годовых">
          <Text>Ставка</Text>
        </Tooltip>
      </ScrollContext>
    </ModalManager>,
  );
  const place = { y: 10 };
  layOut(place);
  // No layout event follows this change: only a new measurement can find the target here, and the
  // scroll expected below depends on it.
  place.y = 0.9 * H;
  expect(scrollTo).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Ставка'));
  screen.getByText('Годовых');
  act(() => jest.advanceTimersByTime(3000));
  // The target's place in the window plus the page's offset of 300, less half a window, brings it
  // to the middle. The list holds a single call, so the later measurements must not scroll again.
  expect(scrollTo.mock.calls).toEqual([[{ x: 0, y: 300 + Math.round(0.9 * H) - 0.5 * H }]]);

  // Now 300 - 50 - 0.5 * H is negative in a window higher than 500, and the scroll is expected to
  // stop at the page's top.
  place.y = -50;
  act(() => jest.advanceTimersByTime(500));
  expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, y: 0 });
  fireEvent.press(screen.getByText('Понятно'));
  expect(screen.queryByText('Годовых')).toBeNull();
  jest.useRealTimers();
});

type Case = [string, OnboardingNavigationProps, string[], string[]];

it.each<Case>([
  [
    'first step',
    { allowComplete: true, allowNext: true },
    ['Завершить', 'Назад', 'Далее'],
    ['complete', 'next'],
  ],
  [
    'last step',
    { allowPrev: true, allowNext: true, nextAsComplete: true },
    ['Назад', 'Завершить'],
    ['prev', 'next'],
  ],
  ['only step', { hidePrev: true, allowNext: true, nextAsComplete: true }, ['Завершить'], ['next']],
  ['welcome', { welcome: true }, ['Продолжить', 'Пропустить обучение'], ['next', 'complete']],
])('leads on from the %s', (_, props, titles, expected) => {
  const calls: string[] = [];
  render(
    <OnboardingNavigation
      {...props}
      onNext={() => calls.push('next')}
      onPrev={() => calls.push('prev')}
      onComplete={() => calls.push('complete')}
    />,
  );
  const links = screen.getAllByText(/./);
  expect(links.map((link) => link.props.children as string)).toEqual(titles);
  // Each link is pressed, also one that may not answer: on the first step the way back is shown
  // but adds no call. On the last step the link that reads as completion still calls `onNext`.
  links.forEach((link) => fireEvent.press(link));
  expect(calls).toEqual(expected);
});
