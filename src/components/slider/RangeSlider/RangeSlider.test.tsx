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

/** Of the rail, in points: a finger moves by a thousandth of the scale. */
const LENGTH = 1000;
const TREMBLE = 4;
const MIDDLE_OF_THUMB = 22;

type Thumb = 'low' | 'high';

const changes = jest.fn<void, [unknown]>();
beforeEach(() => changes.mockClear());

const layOut = () =>
  fireEvent(screen.getByTestId('rail'), 'layout', { nativeEvent: { layout: { width: LENGTH } } });

/** What runs on the phone's drawing thread answers later, and moves are taken in once a frame. */
const afterFrame = (work: () => void) =>
  act(async () => {
    work();
    await Promise.resolve();
    await new Promise(requestAnimationFrame);
  });

/** A finger on a thumb; ways are measured from where it came down. */
function finger(thumb: Thumb) {
  const gesture = () => getByGestureTestId(thumb).handlers as unknown as Handlers;
  return {
    down: (x = MIDDLE_OF_THUMB) => afterFrame(() => gesture().onBegin({ x })),
    move: (way: number) => afterFrame(() => gesture().onUpdate({ translationX: way })),
    /** Lifted, or taken away by the system. */
    end: () => afterFrame(() => gesture().onFinalize()),
  };
}

type Handlers = {
  onBegin: (event: { x: number }) => void;
  onUpdate: (event: { translationX: number }) => void;
  onFinalize: () => void;
};

/** Takes a thumb to another position of its scale. */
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
  ['no limit below', [0, 0], months, 'low', 0, 3, [3, 0]],
  ['a limit taken back', [3, 0], months, 'low', 3, 0, [0, 0]],
  ['no limit above', [0, 0], months, 'high', 37, 24, [0, 24]],
  ['a step without binary noise', [0, 0], rate, 'low', 0.1, 0.15, [0.15, 0]],
  ['the last step, which means the end', [0, 0.3], rate, 'high', 0.3, 0.4, [0, 0]],
  ['the step before the last', [0, 0], rate, 'high', 0.40001, 0.39, [0, 0.39]],
  ['an end between two steps', [0, 5], uneven, 'high', 5, 10.5, [0, 10.5]],
  [
    'the other value as it was, though between two steps',
    [0.155, 0],
    rate,
    'high',
    0.4,
    0.3,
    [0.155, 0.3],
  ],
  ['values held as texts', ['0.15', '0.3'], rate, 'high', 0.3, 0.2, [0.15, 0.2]],
  ['options', ['AAA+', 'C'], ratings, 'low', 0, 6, ['BBB+', 'C']],
  ['an option that is gone', ['D', 'C'], ratings, 'low', 0, 6, ['BBB+', 'C']],
  ['a field that was never filled in', '', months, 'low', 0, 3, [3, 0]],
])('reports %s', async (_, value, scale, thumb, from, to, expected) => {
  draw(value, scale);
  expect(changes).not.toHaveBeenCalled();
  await drag(thumb, scale, from, to);
  expect(changes.mock.calls).toEqual([[expected]]);
});

it.each<[string, unknown, RangeConfig, from: number, to: number, expected: unknown]>([
  ['an amount of 0, which is no bound', 0, amount, 0, 5000, 5000],
  ['a small share', 0.005, share, 0.005, 0.0123, 0.0123],
])('with one thumb, moves %s', async (_, value, scale, from, to, expected) => {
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
  // From the end to the last step: both mean no limit.
  await drag('high', rate, 0.40001, 0.4);
  expect(changes).not.toHaveBeenCalled();
});

it.each<[string, unknown, Thumb, way: number, expected: unknown]>([
  ['the thumb below, to the left', [10, 10], 'high', -LENGTH, [0, 10]],
  ['the thumb above, to the right', [10, 10], 'low', LENGTH, [10, 20]],
  ['the thumb that can move, at the end', [20, 20], 'high', -LENGTH, [0, 20]],
  ['the thumb that can move, at the beginning', [0, 0], 'low', LENGTH, [0, 20]],
  ['a thumb no further than the other one', [5, 15], 'low', LENGTH, [15, 15]],
])('a finger takes %s', async (_, value, thumb, way, expected) => {
  draw(value, new NumberRangeConfig(0, 20, 1));
  const touch = finger(thumb);
  await touch.down();
  await touch.move(way);
  await touch.end();
  expect(changes.mock.lastCall).toEqual([expected]);
});

it('takes the nearer of two thumbs whose touch areas overlap', async () => {
  draw([500, 520], new NumberRangeConfig(0, LENGTH, 1));
  const touch = finger('high');
  await touch.down(MIDDLE_OF_THUMB - 15);
  await touch.move(-100 - TREMBLE);
  await touch.end();
  expect(changes.mock.lastCall).toEqual([[400, 520]]);
});

it('leaves a held thumb with the finger while the form is slow to follow', async () => {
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
    ['the slider goes away', (unmount) => unmount()],
  ])('rests while a thumb is held, until %s', async (_, leave) => {
    const { unmount } = render(page);
    layOut();
    await finger('low').down();
    expect(setScrollEnable.mock.calls).toEqual([[false]]);
    await leave(unmount);
    expect(setScrollEnable.mock.calls).toEqual([[false], [true]]);
  });
});

it.each<[string, Partial<RangeSliderProps>, string]>([
  ['both ends', {}, '0.1 - 0.40001'],
  ['texts', { valueLabelMapper: (value: number) => `${Math.round(value * 100)}%` }, '10% - 40%'],
  [
    'a text of the whole',
    { valueLabelRender: ([from]: [number], mapper) => `от ${mapper(from)}` },
    'от 0.1',
  ],
])('shows %s', (_, props, expected) => {
  draw([0, 0], rate, props);
  expect(screen.queryByText(expected)).toBeOnTheScreen();
});

it('is moved by screen readers, a step at a time or over a long scale faster', () => {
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
