import { INTEREST_RATE_OPTIONS, keepRates } from './scales';
import {
  DURATION_LABEL_MAPPER,
  durationLabelRender,
  openRangeRender,
  percentLabelMapper,
  percentLabelMapperWithUnlimited,
} from './texts';

it.each([
  [0.1, 0.40001, 'Без ограничений'],
  [0.12, 0.40001, 'от 12%'],
  [0.1, 0.25, 'до 25%'],
  [0.15, 0.3, 'от 15% до 30%'],
  [0.4, 0.40001, 'от 40%'],
])('writes rates from %s to %s as "%s"', (from, to, text) => {
  const write = openRangeRender(INTEREST_RATE_OPTIONS, percentLabelMapper, 'Без ограничений');
  expect(write([from, to])).toBe(text);
});

it.each([
  [3, 0, 'от 3 мес'],
  [3, 12, 'от 3 мес до 12 мес'],
])('writes terms from %s to %s as "%s"', (from, to, text) => {
  expect(durationLabelRender([from, to], DURATION_LABEL_MAPPER)).toBe(text);
});

it('names the ends of the scale, and never stores a rate beyond it', () => {
  const write = percentLabelMapperWithUnlimited(INTEREST_RATE_OPTIONS);
  expect([0.1, 0.11, 0.39, 0.40001].map(write)).toEqual([
    'Не ограничено',
    '11%',
    '39%',
    'Не ограничено',
  ]);
  expect(keepRates([0.40001, 0])).toEqual([0.4, 0]);
});
