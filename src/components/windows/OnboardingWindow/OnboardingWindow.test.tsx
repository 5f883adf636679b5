import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { Dimensions, Text, type LayoutChangeEvent } from 'react-native';

import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';

import { ModalManager } from '../ModalManager/ModalManager';
import { Tooltip } from '../Tooltip/Tooltip';

import { OnboardingNavigation, type OnboardingNavigationProps } from './OnboardingNavigation';
import { OnboardingWindow } from './OnboardingWindow';
import { getWayUp, placeCard } from './placement';
import { computeStylesForRect } from './rects';
import { Spot } from './Spot';
import { useCustomRectBinding } from './useRectBinding';

afterEach(() => jest.useRealTimers());

const rect = (x: number, y: number, width: number, height: number) => ({ x, y, width, height });

/** Height of the window in which cards are placed. */
const HEIGHT = 800;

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
  {
    name: 'below a target in the middle, with its pointer at the middle of the target',
    target: rect(20, 300, 101, 40),
    cardHeight: 300,
    place: { isAbove: false, top: 360, pointerLeft: 31 },
  },
  {
    name: 'above a low target',
    target: rect(20, 700, 100, 40),
    cardHeight: 300,
    place: { isAbove: true, top: 380 },
  },
  {
    name: 'above a low target even before the card has been measured',
    target: rect(20, 700, 100, 40),
    cardHeight: undefined,
    place: { top: 680 },
  },
  {
    name: 'above a target that has room only there',
    target: rect(20, 500, 100, 40),
    cardHeight: 300,
    place: { isAbove: true, top: 180 },
  },
  {
    name: 'at the top of the window, if there is a little too little room above the target',
    target: rect(20, 400, 100, 300),
    cardHeight: 500,
    place: { top: 0 },
  },
  {
    name: 'over a low target, if the card is too high to stand above it',
    target: rect(20, 700, 100, 40),
    cardHeight: 600,
    place: { top: 713 },
  },
  {
    name: 'over the end of a target that has no room above or below',
    target: rect(20, 290, 100, 200),
    cardHeight: 300,
    place: { isAbove: false, top: 474 },
  },
  {
    name: 'over most of the target, if the card is very high',
    target: rect(20, 100, 100, 240),
    cardHeight: 580,
    place: { top: 194 },
  },
  {
    name: 'even over all of the target, if its links would be out of sight otherwise',
    target: rect(20, 100, 100, 240),
    cardHeight: 700,
    place: { top: 74 },
  },
  {
    name: 'with its pointer inside the card for a target at the right edge',
    target: rect(300, 300, 60, 40),
    cardHeight: 300,
    place: { pointerLeft: 280 },
  },
])('places a card $name', ({ target, cardHeight, place }) => {
  const card = cardHeight ? rect(30, 0, 300, cardHeight) : undefined;
  expect(placeCard(target, card, HEIGHT)).toMatchObject(place);
});

it.each([
  { name: 'nowhere if the card has room below', top: 300, cardHeight: 200, way: 0 },
  { name: 'nowhere if the card has room above', top: 500, cardHeight: 300, way: 0 },
  { name: 'until the end of the card is in sight', top: 330, cardHeight: 420, way: 36 },
  { name: 'until the target reaches the header at most', top: 330, cardHeight: 700, way: 230 },
  { name: 'until a low target is in the middle', top: 700, cardHeight: 0, way: 300 },
])('scrolls the page $name', ({ top, cardHeight, way }) => {
  expect(getWayUp(rect(20, top, 100, 40), cardHeight, HEIGHT)).toBe(way);
});

const SCREEN_HEIGHT = Dimensions.get('window').height;

/** A page that scrolls smoothly from an offset of 300, with a hint in it. */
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

/** Lets time pass in short steps, because React redraws only at the end of each. */
function wait(ms: number) {
  for (let passed = 0; passed < ms; passed += 50) {
    act(() => jest.advanceTimersByTime(50));
  }
}
const open = () => fireEvent.press(screen.getByText('Ставка'));
const close = () => fireEvent.press(screen.getByText('Понятно'));

describe('a hint on a page that scrolls', () => {
  beforeEach(() => jest.useFakeTimers());

  it('scrolls it once, until the hint is in the middle of the window', () => {
    const { page, scrollTo } = buildPage(300 + 0.9 * SCREEN_HEIGHT);
    expect(scrollTo).not.toHaveBeenCalled();
    open();
    screen.getByText('Годовых');
    wait(3000);
    expect(scrollTo).toHaveBeenCalledTimes(1);
    expect(Math.abs(page.hintTop - page.offset - 0.5 * SCREEN_HEIGHT)).toBeLessThan(1);

    // At rest, the hint is measured only about twice a second.
    page.measured = 0;
    wait(5000);
    expect(page.measured).toBeLessThan(25);

    // If the hint moves out above the window, the page scrolls back to its beginning.
    page.hintTop = 0;
    wait(500);
    expect(scrollTo).toHaveBeenLastCalledWith({ x: 0, y: 0 });
    close();
    expect(screen.queryByText('Годовых')).not.toBeOnTheScreen();
  });

  it('lights it with a margin, so that the rounded corners of the light cut off no digit', () => {
    buildPage(300 + 0.2 * SCREEN_HEIGHT);
    open();
    wait(1000);
    // The dark part of a corner reaches this far inwards, in points.
    const reach = 12 * (1 - Math.SQRT1_2);
    expect(screen.UNSAFE_getByType(Spot).props.margin).toBeGreaterThan(reach);
  });

  it('measures its place anew each time it opens', () => {
    const { page, scrollTo } = buildPage(300 + 0.9 * SCREEN_HEIGHT);
    // The page is at its end, so that the hint stays low.
    page.end = 300;
    open();
    wait(1000);
    close();
    expect(scrollTo).toHaveBeenCalledTimes(1);

    // By the second time the hint has moved up, and needs no scrolling.
    page.hintTop = 300 + 0.2 * SCREEN_HEIGHT;
    open();
    wait(1000);
    expect(scrollTo).toHaveBeenCalledTimes(1);
  });
});

it('redraws a list twice a second while its measured row is scrolled, and not at all when the row trembles', () => {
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
  const layOutRow = (index: number) =>
    result.current[1]({}, index, { currentTarget: { measureInWindow } } as never);
  act(() => layOutRow(1));
  expect(result.current[0]).toBeUndefined();
  act(() => layOutRow(0));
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

it('a window that opens by itself waits for its element to get a size, and then a while for it to come into sight', () => {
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
  place = [10, 2 * SCREEN_HEIGHT, 300, 40];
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
  ['welcome page', { welcome: true }, ['Продолжить', 'Пропустить обучение'], ['next', 'complete']],
])('offers the right links on the %s of a tour', (_, props, titles, expected) => {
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
