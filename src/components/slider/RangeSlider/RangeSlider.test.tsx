import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { getByGestureTestId } from 'react-native-gesture-handler/jest-utils';

import { ScrollContext } from '#/components/pages/ScrollContext/ScrollContext';
import { assembleDuck, connectFunctionalComponent, simpleFormHandler } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';

import {
  NumberRangeConfig,
  OptionsRangeConfig,
  RangeSlider,
  RangeSliderField,
  type RangeConfig,
  type RangeSliderProps,
} from './';

const RATINGS = 'AAA+ AAA AA+ AA A+ A BBB+ BBB BB+ BB B+ B CCC+ CCC CC+ CC C+ C'.split(' ');

const ratings = new OptionsRangeConfig(RATINGS);
const rate = new NumberRangeConfig(0.1, 0.40001, 0.01, { useZeroAsEdges: true });
const months = new NumberRangeConfig(0, 37, 1, { useZeroAsEdges: true });
const amount = new NumberRangeConfig(0, 1000000, 1000);
const share = new NumberRangeConfig(0.005, 0.05, 0.0001);
const uneven = new NumberRangeConfig(0, 10.5, 1);

/** Length of the rail, so that each point stands for a thousandth of the scale. */
const LENGTH = 1000;
const TREMBLE = 4;
const MIDDLE_OF_THUMB = 22;

type Thumb = 'low' | 'high';

const changes = jest.fn<void, [unknown]>();
beforeEach(() => changes.mockClear());

const layOut = () =>
  fireEvent(screen.getByTestId('rail'), 'layout', { nativeEvent: { layout: { width: LENGTH } } });

/** Does something and waits for its effect: the drawing thread answers late, and moves are handled once a frame. */
const afterFrame = (work: () => void) =>
  act(async () => {
    work();
    await Promise.resolve();
    await new Promise(requestAnimationFrame);
  });

/** A finger on a thumb. Its way is counted from where it came down. */
function finger(thumb: Thumb) {
  const gesture = () => getByGestureTestId(thumb).handlers as unknown as Handlers;
  return {
    down: (x = MIDDLE_OF_THUMB) => afterFrame(() => gesture().onBegin({ x })),
    move: (way: number) => afterFrame(() => gesture().onUpdate({ translationX: way })),
    /** The finger is lifted, or the system ends the gesture. */
    end: () => afterFrame(() => gesture().onFinalize()),
  };
}

type Handlers = {
  onBegin: (event: { x: number }) => void;
  onUpdate: (event: { translationX: number }) => void;
  onFinalize: () => void;
};

/** Moves a thumb from one position on its scale to another. */
async function drag(thumb: Thumb, { min, max }: RangeConfig, from: number, to: number) {
  const way = ((to - from) / (max - min)) * LENGTH;
  const touch = finger(thumb);
  await touch.down();
  await touch.move(way + Math.sign(way) * TREMBLE);
  await touch.end();
}

const textOf = (name: string) => screen.getByLabelText(name).props['aria-valuetext'] as string;

function draw(value: unknown, rangeOptions: RangeConfig, props?: Partial<RangeSliderProps>) {
  const slider = (
    <RangeSlider {...props} input={{ value, onChange: changes }} rangeOptions={rangeOptions} />
  );
  const drawn = render(slider);
  layOut();
  return drawn;
}

it.each<[string, unknown, RangeConfig, Thumb, from: number, to: number, expected: unknown]>([
  ['a new lower limit', [0, 0], months, 'low', 0, 3, [3, 0]],
  ['0 for a lower limit that is removed', [3, 0], months, 'low', 3, 0, [0, 0]],
  ['a new upper limit', [0, 0], months, 'high', 37, 24, [0, 24]],
  ['a fraction without rounding errors', [0, 0], rate, 'low', 0.1, 0.15, [0.15, 0]],
  ['0 for the last step, which is no limit', [0, 0.3], rate, 'high', 0.3, 0.4, [0, 0]],
  ['the last step but one as a limit', [0, 0], rate, 'high', 0.40001, 0.39, [0, 0.39]],
  ['an end that lies between two steps', [0, 5], uneven, 'high', 5, 10.5, [0, 10.5]],
  [
    'the other limit unchanged, even between two steps',
    [0.155, 0],
    rate,
    'high',
    0.4,
    0.3,
    [0.155, 0.3],
  ],
  ['numbers where the form holds texts', ['0.15', '0.3'], rate, 'high', 0.3, 0.2, [0.15, 0.2]],
  ['an option', ['AAA+', 'C'], ratings, 'low', 0, 6, ['BBB+', 'C']],
  ['an option in place of an unknown one', ['D', 'C'], ratings, 'low', 0, 6, ['BBB+', 'C']],
  ['two limits for a field that was empty', '', months, 'low', 0, 3, [3, 0]],
])('reports %s', async (_, value, scale, thumb, from, to, expected) => {
  draw(value, scale);
  expect(changes).not.toHaveBeenCalled();
  await drag(thumb, scale, from, to);
  expect(changes.mock.calls).toEqual([[expected]]);
});

it.each<[string, unknown, RangeConfig, from: number, to: number, expected: unknown]>([
  ['an amount', 0, amount, 0, 5000, 5000],
  ['a small fraction', 0.005, share, 0.005, 0.0123, 0.0123],
])('with one thumb reports %s', async (_, value, scale, from, to, expected) => {
  draw(value, scale, { rangeDisabled: true });
  await drag('low', scale, from, to);
  expect(changes.mock.calls).toEqual([[expected]]);
});

it('reports nothing while the value stays the same', async () => {
  draw(['0.2', 0], rate);
  const touch = finger('high');
  await touch.down();
  await touch.move(-TREMBLE);
  await touch.move(TREMBLE - 1);
  await touch.end();
  // The end of the scale and its last step both mean that there is no limit.
  await drag('high', rate, 0.40001, 0.4);
  expect(changes).not.toHaveBeenCalled();
});

it.each<[string, unknown, Thumb, way: number, expected: unknown]>([
  ['the lower of two joined thumbs to the left', [10, 10], 'high', -LENGTH, [0, 10]],
  ['the upper of two joined thumbs to the right', [10, 10], 'low', LENGTH, [10, 20]],
  ['the lower of two thumbs at the end of the rail', [20, 20], 'high', -LENGTH, [0, 20]],
  ['the upper of two thumbs at its beginning', [0, 0], 'low', LENGTH, [0, 20]],
  ['a thumb no further than the other one', [5, 15], 'low', LENGTH, [15, 15]],
])('a finger moves %s', async (_, value, thumb, way, expected) => {
  draw(value, new NumberRangeConfig(0, 20, 1));
  const touch = finger(thumb);
  await touch.down();
  await touch.move(way);
  await touch.end();
  expect(changes.mock.lastCall).toEqual([expected]);
});

it('a finger moves the nearer of two thumbs whose touch areas overlap', async () => {
  draw([500, 520], new NumberRangeConfig(0, LENGTH, 1));
  const touch = finger('high');
  await touch.down(MIDDLE_OF_THUMB - 15);
  await touch.move(-100 - TREMBLE);
  await touch.end();
  expect(changes.mock.lastCall).toEqual([[400, 520]]);
});

it('keeps a held thumb under the finger, even if the form still has the old value', async () => {
  const app = (label: string) => (
    <RangeSlider
      input={{ value: [10, 20], onChange: changes }}
      rangeOptions={months}
      label={label}
    />
  );
  const { rerender } = render(app('Срок'));
  layOut();
  const touch = finger('low');
  await touch.down();
  await touch.move(-200);
  expect(textOf('Срок от')).toBe('3');
  rerender(app('Месяцы'));
  expect(textOf('Месяцы от')).toBe('3');
  await touch.move(-TREMBLE);
  expect(changes.mock.calls).toEqual([[[3, 20]], [[10, 20]]]);
});

describe('the page around a slider', () => {
  const setScrollEnable = jest.fn<void, [boolean]>();
  const page = (
    <ScrollContext value={{ setScrollEnable }}>
      <RangeSlider input={{ value: [0, 0], onChange: changes }} rangeOptions={months} />
    </ScrollContext>
  );
  beforeEach(() => setScrollEnable.mockClear());

  it.each<[string, (unmount: () => void) => unknown]>([
    ['the finger leaves', () => finger('low').end()],
    ['the slider is unmounted', (unmount) => unmount()],
  ])('does not scroll while a thumb is held, until %s', async (_, leave) => {
    const { unmount } = render(page);
    layOut();
    await finger('low').down();
    expect(setScrollEnable.mock.calls).toEqual([[false]]);
    await leave(unmount);
    expect(setScrollEnable.mock.calls).toEqual([[false], [true]]);
  });
});

it.each<[string, Partial<RangeSliderProps>, string]>([
  ['the values of both ends', {}, '0.1 - 0.40001'],
  [
    'a text for each end',
    { valueLabelMapper: (value: number) => `${Math.round(value * 100)}%` },
    '10% - 40%',
  ],
  [
    'one text for the whole value',
    { valueLabelRender: ([from]: [number], mapper) => `от ${mapper(from)}` },
    'от 0.1',
  ],
])('shows %s', (_, props, expected) => {
  draw([0, 0], rate, props);
  expect(screen.queryByText(expected)).toBeOnTheScreen();
});

it('shows the whole scale for a range that was never set', () => {
  draw(undefined, ratings, {});
  expect(screen.queryByText('AAA+ - C')).toBeOnTheScreen();
});

it('screen readers move a thumb step by step, or by many steps at once on a long scale', () => {
  const { unmount } = draw([12, 12], months, { label: 'Срок' });
  const ask = (name: string, actionName: string) =>
    fireEvent(screen.getByLabelText(name), 'accessibilityAction', { nativeEvent: { actionName } });
  ask('Срок до', 'increment');
  ask('Срок от', 'decrement');
  ask('Срок от', 'increment');
  unmount();
  draw(0, amount, { label: 'Сумма', rangeDisabled: true });
  ask('Сумма', 'increment');
  expect(changes.mock.calls).toEqual([[[12, 13]], [[11, 12]], [20000]]);
  changes.mockClear();
  act(() => ['increment', 'increment', 'decrement'].forEach((step) => ask('Сумма', step)));
  expect(changes.mock.calls).toEqual([[20000], [40000], [20000]]);
});

it('changes the field of a form', async () => {
  const form = simpleFormHandler('tested', 'strategy', async () => ({ status: 'OK' }));
  const Form = connectFunctionalComponent(
    () => <RangeSliderField name={form.field('months')} rangeOptions={months} />,
    { form },
  );
  await renderScreen(assembleDuck('tested', [form]), <Form />);
  layOut();
  await drag('low', months, 0, 3);
  await drag('high', months, 37, 24);
  expect(screen.queryByText('3 - 24')).toBeOnTheScreen();
});
