import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { navigationRef } from '#/navigation/navigate';
import { onBothSystems } from '#test/onBothSystems';
import { Stack } from '#test/stack';

import { SlidesShow, type SlidesShowProps } from './SlidesShow';

const asked = {
  onSlideNextNavigate: jest.fn(),
  onSlidePrevNavigate: jest.fn(),
  onSlideComplete: jest.fn(),
};
const { onSlideNextNavigate: next, onSlidePrevNavigate: previous, onSlideComplete } = asked;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

const show = (props?: SlidesShowProps) => (
  <SlidesShow {...asked} {...props}>
    <Text>Первый</Text>
    {null}
    <Text>Второй</Text>
    <Text>Третий</Text>
  </SlidesShow>
);

const slide = () => screen.getByText(/Первый|Второй|Третий/);

type Place = readonly [x: number, y: number];

const touch = ([pageX, pageY]: Place, timestamp = 0, fingers = 1) => ({
  nativeEvent: { pageX, pageY, timestamp, touches: Array.from({ length: fingers }) },
});

/** What the phone tells of a finger that comes down on the slide. */
function putFinger(place: Place, fingers = 1) {
  const event = touch(place, 0, fingers);
  if (fingers === 1) {
    fireEvent(slide(), 'startShouldSetResponderCapture', event);
  }
  fireEvent(slide(), 'responderStart', event);
  fireEvent(slide(), 'touchStart', event);
}

function liftFinger(place: Place, ms: number) {
  fireEvent(slide(), 'touchEnd', touch(place, ms, 0));
  fireEvent(slide(), 'responderRelease', touch(place, ms, 0));
}

const MIDDLE = Dimensions.get('window').width / 2;

describe('time', () => {
  onBothSystems(() => {
    it.each<[SlidesShowProps['durationSeconds'], number]>([
      [undefined, 7000],
      [3, 3000],
      [0, 1000],
      [[7, 2.5], 2500],
      [[7, null], 7000],
      [[7, 0], 1000],
      [[7], 7000],
    ])('a slide of %j seconds is complete once, after %d ms', (durationSeconds, time) => {
      const { rerender } = render(show({ activeSlide: 1, durationSeconds }));
      pass(time - 1);
      expect(onSlideComplete).not.toHaveBeenCalled();
      pass(1);
      // More time doesn't bring a complete slide back.
      rerender(show({ activeSlide: 1, durationSeconds: 60 }));
      pass(60_000);
      expect(onSlideComplete.mock.calls).toEqual([[1]]);
    });

    it('begins anew with every slide, whole though the last one was left between two ticks', () => {
      const { rerender } = render(show({ durationSeconds: [5, 10] }));
      pass(4990);
      rerender(show({ activeSlide: 1, durationSeconds: [5, 10] }));
      pass(9999);
      expect(onSlideComplete).not.toHaveBeenCalled();
      pass(1);
      expect(onSlideComplete.mock.calls).toEqual([[1]]);
    });

    it('stands still while paused or under a finger, and goes on from there', () => {
      const { rerender } = render(show());
      pass(3000);
      rerender(show({ paused: true }));
      pass(10_000);
      rerender(show());
      pass(3000);
      putFinger([10, 100]);
      pass(10_000);
      liftFinger([10, 100], 10_000);
      pass(999);
      expect(onSlideComplete).not.toHaveBeenCalled();
      pass(1);
      expect(onSlideComplete).toHaveBeenCalledTimes(1);
      expect(next).not.toHaveBeenCalled();
      expect(previous).not.toHaveBeenCalled();
    });
  });

  it('goes on after a touch that the system took away, which asks for nothing', () => {
    render(show());
    putFinger([300, 100]);
    pass(10_000);
    fireEvent(slide(), 'responderTerminate', touch([100, 100], 100));
    fireEvent(slide(), 'touchCancel', touch([100, 100], 100));
    pass(7000);
    expect(onSlideComplete).toHaveBeenCalledTimes(1);
    expect(next).not.toHaveBeenCalled();
    expect(previous).not.toHaveBeenCalled();
  });

  it('goes on when the slide changed under a finger, whose leaving nobody tells', () => {
    const { rerender } = render(show());
    putFinger([300, 100]);
    rerender(show({ activeSlide: 1 }));
    pass(7000);
    expect(onSlideComplete.mock.calls).toEqual([[1]]);
  });

  it('runs without slides, too', () => {
    render(<SlidesShow {...asked} activeSlide={2} />);
    pass(7000);
    expect(onSlideComplete.mock.calls).toEqual([[2]]);
  });
});

describe('touches', () => {
  it.each<[string, Place, Place, number, 'next' | 'previous' | 'nothing']>([
    ['a tap on the right', [MIDDLE + 1, 300], [MIDDLE + 1, 300], 0, 'next'],
    ['a tap in the middle', [MIDDLE, 300], [MIDDLE, 300], 200, 'previous'],
    ['a long touch', [MIDDLE + 1, 300], [MIDDLE + 1, 300], 201, 'nothing'],
    ['a slow move by 100', [200, 300], [100, 300], 300, 'nothing'],
    ['a swipe to the left', [201, 300], [100, 300], 300, 'next'],
    ['a quick swipe to the right', [10, 300], [150, 200], 90, 'previous'],
    ['a quick swipe down', [300, 100], [300, 300], 90, 'nothing'],
    ['a slow swipe up', [300, 300], [300, 100], 300, 'nothing'],
    ['a quick swipe up', [MIDDLE - 5, 300], [MIDDLE + 5, 100], 90, 'next'],
  ])('%s from %j to %j in %d ms asks for: %s', (_, from, to, ms, answer) => {
    render(show({ paused: true }));
    putFinger(from);
    liftFinger(to, ms);
    expect(next).toHaveBeenCalledTimes(answer === 'next' ? 1 : 0);
    expect(previous).toHaveBeenCalledTimes(answer === 'previous' ? 1 : 0);
  });

  it('of two fingers ask for nothing', () => {
    render(show());
    putFinger([100, 300]);
    putFinger([150, 300], 2);
    liftFinger([300, 300], 150);
    expect(previous).not.toHaveBeenCalled();
  });

  it('close the screen when the show is closable', () => {
    render(<Stack screens={{ home: <Text>Главная</Text>, story: show({ closable: true }) }} />);
    act(() => navigationRef.navigate('story'));
    const isOpen = () => navigationRef.getCurrentRoute()?.name === 'story';
    putFinger([100, 100]);
    liftFinger([100, 300], 90);
    expect(isOpen()).toBe(false);

    act(() => navigationRef.navigate('story'));
    fireEvent.press(screen.getByRole('button', { name: 'Закрыть' }));
    expect(isOpen()).toBe(false);
  });
});

it('shows the slide that a record or a child gives, and keeps within them', () => {
  const titled = {
    SlideComponent: ({ title }: { title: string }) => <Text>{title}</Text>,
    slidesProps: [{ title: 'Третий из записей' }],
  };
  const { rerender } = render(show({ activeSlide: 7 }));
  expect(slide()).toHaveTextContent('Третий');
  const bars = screen.getByLabelText('Слайд');
  expect(bars).toHaveAccessibilityValue({ text: '3 из 3' });
  fireEvent(bars, 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } });
  expect(previous).toHaveBeenCalledTimes(1);

  rerender(show({ activeSlide: -1 }));
  expect(slide()).toHaveTextContent('Первый');
  rerender(
    <SlidesShow {...titled} activeSlide={1}>
      <Text>Первый</Text>
    </SlidesShow>,
  );
  expect(slide()).toHaveTextContent('Третий из записей');
});
