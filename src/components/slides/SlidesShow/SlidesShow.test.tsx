import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { Text } from '#/components/text/Text/Text';
import { navigationRef } from '#/routing/navigate';
import { onBothSystems } from '#test/onBothSystems';
import { Stack } from '#test/stack';

import { SlidesShow, type SlidesShowProps } from './SlidesShow';

const callbacks = {
  onSlideNextNavigate: jest.fn(),
  onSlidePrevNavigate: jest.fn(),
  onSlideComplete: jest.fn(),
};
const { onSlideNextNavigate, onSlidePrevNavigate, onSlideComplete } = callbacks;

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

const show = (props?: SlidesShowProps) => (
  <SlidesShow {...callbacks} {...props}>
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

/** Sends the events of a finger that comes down. Only the first finger decides which view takes the touch. */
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

describe('timing:', () => {
  onBothSystems(() => {
    it.each<[string, number, SlidesShowProps['durationSeconds']]>([
      ['without a duration', 7000, undefined],
      ['of 3 seconds', 3000, 3],
      ['of 0 seconds', 1000, 0],
      ['with a duration of its own', 2500, [7, 2.5]],
      ['whose own duration is null', 7000, [7, null]],
      ['whose own duration is 0', 1000, [7, 0]],
      ['missing from the list of durations', 7000, [7]],
    ])('a slide %s is complete once, after %d ms', (_, time, durationSeconds) => {
      const { rerender } = render(show({ activeSlide: 1, durationSeconds }));
      wait(time - 1);
      expect(onSlideComplete).not.toHaveBeenCalled();
      wait(1);
      // More time doesn't bring a complete slide back.
      rerender(show({ activeSlide: 1, durationSeconds: 60 }));
      wait(60_000);
      expect(onSlideComplete.mock.calls).toEqual([[1]]);
    });

    it('every slide gets its full time, even if the last one was left between two updates', () => {
      const { rerender } = render(show({ durationSeconds: [5, 10] }));
      wait(4990);
      rerender(show({ activeSlide: 1, durationSeconds: [5, 10] }));
      wait(9999);
      expect(onSlideComplete).not.toHaveBeenCalled();
      wait(1);
      expect(onSlideComplete.mock.calls).toEqual([[1]]);
    });

    it('time stands still while the show is paused or touched, and then goes on', () => {
      const { rerender } = render(show());
      wait(3000);
      rerender(show({ paused: true }));
      wait(10_000);
      rerender(show());
      wait(3000);
      putFinger([10, 100]);
      wait(10_000);
      liftFinger([10, 100], 10_000);
      wait(999);
      expect(onSlideComplete).not.toHaveBeenCalled();
      wait(1);
      expect(onSlideComplete).toHaveBeenCalledTimes(1);
      expect(onSlideNextNavigate).not.toHaveBeenCalled();
      expect(onSlidePrevNavigate).not.toHaveBeenCalled();
    });
  });

  it('a slide that had ended when the show was paused is shown once more when the show goes on', () => {
    const { rerender } = render(show());
    wait(20_000);
    expect(onSlideComplete).toHaveBeenCalledTimes(1);
    rerender(show({ paused: true }));
    rerender(show());
    wait(6999);
    expect(onSlideComplete).toHaveBeenCalledTimes(1);
    wait(1);
    expect(onSlideComplete).toHaveBeenCalledTimes(2);
  });

  it('time goes on after the system has taken a touch away, which is no gesture', () => {
    render(show());
    putFinger([300, 100]);
    wait(10_000);
    fireEvent(slide(), 'responderTerminate', touch([100, 100], 100));
    fireEvent(slide(), 'touchCancel', touch([100, 100], 100));
    wait(7000);
    expect(onSlideComplete).toHaveBeenCalledTimes(1);
    expect(onSlideNextNavigate).not.toHaveBeenCalled();
    expect(onSlidePrevNavigate).not.toHaveBeenCalled();
  });

  it('time goes on if the slide changes under a finger, though no event says that the finger left', () => {
    const { rerender } = render(show());
    putFinger([300, 100]);
    rerender(show({ activeSlide: 1 }));
    wait(7000);
    expect(onSlideComplete.mock.calls).toEqual([[1]]);
  });

  it('time also runs in a show without slides', () => {
    render(<SlidesShow {...callbacks} activeSlide={2} />);
    wait(7000);
    expect(onSlideComplete.mock.calls).toEqual([[2]]);
  });
});

describe('gestures:', () => {
  it.each<[string, 'the next slide' | 'the previous slide' | 'nothing', Place, Place, number]>([
    ['a tap on the right', 'the next slide', [MIDDLE + 1, 300], [MIDDLE + 1, 300], 0],
    ['a tap in the middle', 'the previous slide', [MIDDLE, 300], [MIDDLE, 300], 200],
    ['a touch longer than a tap', 'nothing', [MIDDLE + 1, 300], [MIDDLE + 1, 300], 201],
    ['a slow move too short for a swipe', 'nothing', [200, 300], [100, 300], 300],
    ['a slow swipe to the left', 'the next slide', [201, 300], [100, 300], 300],
    ['a quick swipe to the right', 'the previous slide', [10, 300], [150, 200], 90],
    ['a quick swipe down', 'nothing', [300, 100], [300, 300], 90],
    ['a slow swipe up', 'nothing', [300, 300], [300, 100], 300],
    ['a quick swipe up on the right', 'the next slide', [MIDDLE - 5, 300], [MIDDLE + 5, 100], 90],
  ])('%s asks for %s', (_, wanted, from, to, ms) => {
    render(show({ paused: true }));
    putFinger(from);
    liftFinger(to, ms);
    expect(onSlideNextNavigate).toHaveBeenCalledTimes(wanted === 'the next slide' ? 1 : 0);
    expect(onSlidePrevNavigate).toHaveBeenCalledTimes(wanted === 'the previous slide' ? 1 : 0);
  });

  it('a touch with two fingers asks for nothing', () => {
    render(show());
    putFinger([100, 300]);
    putFinger([150, 300], 2);
    liftFinger([300, 300], 150);
    expect(onSlidePrevNavigate).not.toHaveBeenCalled();
  });

  it('a swipe down and the close button close the screen of a closable show', () => {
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

it('shows the active slide, given as a child or a record, or the nearest one if there is none', () => {
  const slidesFromRecords = {
    SlideComponent: ({ title }: { title: string }) => <Text>{title}</Text>,
    slidesProps: [{ title: 'Третий из записей' }],
  };
  const { rerender } = render(show({ activeSlide: 7 }));
  expect(slide()).toHaveTextContent('Третий');
  const bars = screen.getByLabelText('Слайд');
  expect(bars).toHaveAccessibilityValue({ text: '3 из 3' });
  fireEvent(bars, 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } });
  expect(onSlidePrevNavigate).toHaveBeenCalledTimes(1);

  rerender(show({ activeSlide: -1 }));
  expect(slide()).toHaveTextContent('Первый');
  rerender(
    <SlidesShow {...slidesFromRecords} activeSlide={1}>
      <Text>Первый</Text>
    </SlidesShow>,
  );
  expect(slide()).toHaveTextContent('Третий из записей');
});
