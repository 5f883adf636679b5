import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'react-native';

import type { StoryDetails } from '#/api/homeStories';
import { renderScreen } from '#test/renderScreen';

import { StoriesScreen } from './StoriesScreen';
import { StorySkeleton } from './StorySkeleton';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const story: StoryDetails = {
  id: 1,
  slides: [
    { slide_id: 10, title: 'Первый', image_url: '/1.png', duration_seconds: 2 },
    { slide_id: 11, title: 'Второй', image_url: '/2.png', duration_seconds: 2 },
    { slide_id: 12, title: 'Третий', image_url: '/3.png', duration_seconds: 2 },
  ],
};

/** Lets time pass in small steps, since what a timer changes is only drawn at the end of each. */
async function pass(seconds: number) {
  for (let step = 0; step < seconds * 4; step += 1) {
    await act(() => jest.advanceTimersByTimeAsync(250));
  }
}

/** The titles that the investor can see, the one in front last. */
const titles = () =>
  screen
    .queryAllByRole('header', { includeHiddenElements: true })
    .map(({ props }) => props.children as string);

/** Lets the picture of a slide arrive. */
const load = (number: number) => {
  const picture = screen
    .UNSAFE_getAllByType(Image)
    .find(({ props }) => String(props.source?.uri).endsWith(`/${number}.png`));
  fireEvent(picture!, 'loadEnd');
};

/** Goes on to the next slide or back, as screen readers do. */
const step = (actionName: 'increment' | 'decrement') =>
  fireEvent(screen.getByLabelText('Слайд'), 'accessibilityAction', { nativeEvent: { actionName } });

async function open() {
  const view = jest.fn();
  const end = jest.fn();
  const shown = (paused = false) => (
    <StoriesScreen
      story={story}
      offset={0}
      paused={paused}
      onView={view}
      onStoryNextNavigate={end}
    />
  );
  // Timers of the store's start must run.
  const opening = renderScreen({}, shown());
  await jest.advanceTimersByTimeAsync(100);
  const { redraw } = await opening;
  return { view, end, setPaused: (paused: boolean) => redraw(shown(paused)) };
}

it("a slide's time begins when its picture is there, or after ten seconds without it", async () => {
  const { view, end, setPaused } = await open();
  await pass(5);
  expect(view).not.toHaveBeenCalled();
  load(1);
  await pass(1);
  setPaused(true);
  await pass(10);
  expect(view).not.toHaveBeenCalled();
  setPaused(false);
  await pass(1.5);
  expect(view.mock.calls).toEqual([[10]]);

  await pass(9);
  expect(view).toHaveBeenCalledTimes(1);
  await pass(4);
  expect(view.mock.calls).toEqual([[10], [11]]);
  load(3);
  await pass(3);
  expect(view.mock.calls).toEqual([[10], [11], [12]]);
  expect(end).toHaveBeenCalledTimes(1);
});

it('two quick taps lead on by two slides, and from the last but one to the next story', async () => {
  const { end } = await open();
  const tapTwice = () => act(() => [1, 2].forEach(() => step('increment')));
  tapTwice();
  expect(titles().at(-1)).toBe('Третий');
  step('decrement');
  tapTwice();
  expect([titles().at(-1), end.mock.calls.length]).toEqual(['Третий', 1]);
});

it('the last slide stays until the next picture has come, but texts never lie on top of each other', async () => {
  await open();
  load(1);
  step('increment');
  expect(titles()).toEqual(['Первый', 'Второй']);
  step('increment');
  expect(titles()).toEqual(['Третий']);
  load(3);
  step('decrement');
  load(2);
  expect(titles().sort()).toEqual(['Второй', 'Третий']);
});

it('a story that claims to have thousands of slides gets no more bars than a phone has room for', async () => {
  const opening = renderScreen({}, <StorySkeleton slidesCount={5000} initialOffset={0} />);
  await jest.advanceTimersByTimeAsync(100);
  await opening;
  const bars = screen.getByLabelText('Слайд').props['aria-valuetext'] as string;
  expect(Number(bars.replace('1 из ', ''))).toBeLessThan(50);
});
