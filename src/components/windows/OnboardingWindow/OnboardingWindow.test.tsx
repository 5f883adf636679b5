import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Dimensions, Text, type LayoutChangeEvent } from 'react-native';

import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';

import { ModalManager } from '../ModalManager/ModalManager';
import { Tooltip } from '../Tooltip/Tooltip';

import { OnboardingNavigation, type OnboardingNavigationProps } from './OnboardingNavigation';
import { OnboardingWindow } from './OnboardingWindow';
import { getWayUp, placeCard } from './placement';
import { computeStylesForRect } from './rects';
import { useCustomRectBinding } from './useRectBinding';

afterEach(() => jest.useRealTimers());

const rect = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });

it('lights the target with its margin, and covers the rest without gaps', () => {
  expect(computeStylesForRect(rect(100, 200, 50, 20), 5)).toMatchObject({
    spot: { left: 95, top: 195, width: 60, height: 30 },
    left: { width: 95 },
    top: { left: 95, width: 60, height: 195 },
    right: { left: 155 },
    bottom: { left: 95, width: 60, top: 225 },
  });
});

it.each([
  ['low', rect(20, 700, 100, 40), 300, { isAbove: true, top: 380 }],
  ['low, and the card is too high to stand above', rect(20, 700, 100, 40), 600, { top: 713 }],
  ['low, before the card is measured', rect(20, 700, 100, 40), undefined, { top: 680 }],
  ['high, and the card is almost too high', rect(20, 400, 100, 300), 500, { top: 0 }],
  ['where the card has room above only', rect(20, 500, 100, 40), 300, { isAbove: true, top: 180 }],
  ['where the card has no room', rect(20, 290, 100, 200), 300, { isAbove: false, top: 474 }],
  ['high, and the card has room only over most of it', rect(20, 100, 100, 240), 580, { top: 194 }],
  ['in the middle', rect(20, 300, 101, 40), 300, { isAbove: false, top: 360, pointerLeft: 31 }],
  ['at the right edge', rect(300, 300, 60, 40), 300, { pointerLeft: 280 }],
])('places the card of a target that lies %s', (_, target, height, expected) => {
  const card = height ? rect(30, 0, 300, height) : undefined;
  expect(placeCard(target, card, 800)).toMatchObject(expected);
});

it.each([
  ['that has room below', 300, 200, 0],
  ['that has room above', 500, 300, 0],
  ['whose end would be cut off', 330, 420, 36],
  ['too high for the window, whose target stays below the header', 330, 700, 230],
  ['that is not measured yet, of a target that lies low', 700, 0, 300],
])('makes room for a card %s', (_, y, cardHeight, way) => {
  expect(getWayUp(rect(20, y, 100, 40), cardHeight, 800)).toBe(way);
});

const H = Dimensions.get('window').height;

/** A page that scrolls smoothly, with a hint in it. */
function buildPage(hintTop: number) {
  const page = { offset: 300, destination: 300, end: Infinity, hintTop, measured: 0 };
  const scrollTo = jest.fn(({ y }: { y: number }) => {
    page.destination = Math.min(y, page.end);
  });
  const measureInWindow = (callback: (...values: number[]) => void) => {
    const way = page.destination - page.offset;
    page.offset += Math.sign(way) * Math.min(Math.abs(way), 60);
    page.measured += 1;
    callback(10.4, page.hintTop - page.offset, 100, 20);
  };
  render(
    <ModalManager>
      <ScrollContext value={{ scrollTo, getOffset: () => page.offset }}>
        <Tooltip title="Годовых">
          <Text>Ставка</Text>
        </Tooltip>
      </ScrollContext>
    </ModalManager>,
  );
  fireEvent(screen.getByText('Ставка'), 'layout', { currentTarget: { measureInWindow } });
  return { page, scrollTo };
}

/** In short steps, since drawings wait for the end of each. */
function wait(ms: number) {
  for (let passed = 0; passed < ms; passed += 50) {
    act(() => jest.advanceTimersByTime(50));
  }
}
const open = () => fireEvent.press(screen.getByText('Ставка'));
const close = () => fireEvent.press(screen.getByText('Понятно'));

describe('a hint on a page that scrolls', () => {
  beforeEach(() => jest.useFakeTimers());

  it('is brought to the middle of the window in one go, and rests there', () => {
    const { page, scrollTo } = buildPage(300 + 0.9 * H);
    expect(scrollTo).not.toHaveBeenCalled();
    open();
    screen.getByText('Годовых');
    wait(3000);
    expect(scrollTo).toHaveBeenCalledTimes(1);
    expect(Math.abs(page.hintTop - page.offset - 0.5 * H)).toBeLessThan(1);
    page.measured = 0;
    wait(5000);
    expect(page.measured).toBeLessThan(25);

    page.hintTop = 0;
    wait(500);
    expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, y: 0 });
    close();
    expect(screen.queryByText('Годовых')).not.toBeOnTheScreen();
  });

  it('moves the page by where it is now, not by where it was when it was last open', () => {
    const { page, scrollTo } = buildPage(300 + 0.9 * H);
    page.end = 300;
    open();
    wait(1000);
    close();
    expect(scrollTo).toHaveBeenCalledTimes(1);
    page.hintTop = 300 + 0.2 * H;
    open();
    wait(1000);
    expect(scrollTo).toHaveBeenCalledTimes(1);
  });
});

it('draws a list anew for a row that is scrolled at most every half second, and never for a tremble', () => {
  jest.useFakeTimers();
  let top = 100;
  let speed = 3;
  const measureInWindow = (callback: (...values: number[]) => void) => {
    top += speed;
    callback(0, top, 320, 80);
  };
  const draw = jest.fn(() =>
    useCustomRectBinding((measure) => (_: object, index: number, event: LayoutChangeEvent) => {
      if (index === 0) {
        measure(event);
      }
    }),
  );
  const { result } = renderHook(draw);
  const lay = (index: number) =>
    result.current[1]({}, index, { currentTarget: { measureInWindow } } as never);
  act(() => lay(1));
  expect(result.current[0]).toBeUndefined();
  act(() => lay(0));
  expect(result.current[0]).toMatchObject({ height: 80 });

  draw.mockClear();
  wait(5000);
  expect(draw.mock.calls.length).toBeGreaterThan(8);
  expect(draw.mock.calls.length).toBeLessThan(12);
  speed = 0;
  wait(1000);
  top += 2;
  draw.mockClear();
  wait(1000);
  expect(draw).not.toHaveBeenCalled();
});

it('opens over an element that nobody has touched once that has a size, and without it where it stays out of sight', () => {
  jest.useFakeTimers();
  let place = [10, 200, 300, 0];
  const measureInWindow = (callback: (...values: number[]) => void) => callback(...place);
  render(
    <OnboardingWindow isOpen isUnasked content={<Text>Ваши активы</Text>}>
      <Text>Активы</Text>
    </OnboardingWindow>,
  );
  expect(screen.queryByText('Ваши активы')).not.toBeOnTheScreen();
  fireEvent(screen.getByText('Активы'), 'layout', { currentTarget: { measureInWindow } });
  wait(1000);
  expect(screen.queryByText('Ваши активы')).not.toBeOnTheScreen();
  place = [10, 2 * H, 300, 40];
  wait(550);
  expect(screen.getByText('Ваши активы')).not.toBeVisible();
  wait(1000);
  expect(screen.getByText('Ваши активы')).toBeVisible();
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
  links.forEach((link) => fireEvent.press(link));
  expect(calls).toEqual(expected);
});
