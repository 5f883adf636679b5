import {
  formatMinutesDuration,
  formatTimeDuration,
  renderHourSeconds,
  renderSeconds,
} from './durations';

it.each([
  ['< 1 часа', formatMinutesDuration(60)],
  ['1 час', formatMinutesDuration(61)],
  ['2 часа', formatMinutesDuration('150 минут')],
  ['23 часа', formatMinutesDuration(1439)],
  ['1 день', formatMinutesDuration(1500)],
  ['3 дня', formatMinutesDuration(4320)],
  ['нет', formatMinutesDuration(0, 'нет')],
  ['нет', formatMinutesDuration('скоро', 'нет')],
  ['-', formatMinutesDuration(-5, 'нет')],

  ['45с', formatTimeDuration(45)],
  ['2м', formatTimeDuration(120)],
  ['2м', formatTimeDuration(119.7)],
  ['2м 5с', formatTimeDuration(125)],
  ['1ч', formatTimeDuration(3600)],
  ['1ч 1м', formatTimeDuration(3660)],
  ['1 ч 2 мин 5с', formatTimeDuration(3725, [' ч', ' мин'])],
  ['-', formatTimeDuration('45')],
  ['-', formatTimeDuration(NaN)],

  ['00:59', renderSeconds(59.9)],
  ['62:05', renderSeconds(3725)],
  ['00:00', renderSeconds(-1)],
  ['01:02:05', renderHourSeconds(3725)],
  ['100:00:00', renderHourSeconds(360000)],
  ['00:00:00', renderHourSeconds(0)],
])('shows %s', (expected, shown) => {
  expect(shown).toBe(expected);
});
