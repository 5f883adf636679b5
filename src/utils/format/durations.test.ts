import {
  formatMinutesDuration,
  formatTimeDuration,
  renderHourSeconds,
  renderSeconds,
} from './durations';

describe.each<[string, (duration: never) => string, [number | string, string][]]>([
  [
    'a rough duration in minutes',
    (duration: number | string) => formatMinutesDuration(duration, 'нет'),
    [
      [60, '< 1 часа'],
      [61, '1 час'],
      ['150 минут', '2 часа'],
      [1439, '23 часа'],
      [1500, '1 день'],
      [4320, '3 дня'],
      [0, 'нет'],
      ['скоро', 'нет'],
      [-5, '-'],
    ],
  ],
  [
    'a compact duration in seconds',
    (duration: unknown) => formatTimeDuration(duration),
    [
      [45, '45с'],
      [120, '2м'],
      [119.7, '2м'],
      [125, '2м 5с'],
      [3600, '1ч'],
      [3660, '1ч 1м'],
      ['45', '-'],
      [NaN, '-'],
    ],
  ],
  [
    'a compact duration with other units',
    (duration: unknown) => formatTimeDuration(duration, [' ч', ' мин']),
    [[3725, '1 ч 2 мин 5с']],
  ],
  [
    'a clock of minutes and seconds',
    renderSeconds,
    [
      [59.9, '00:59'],
      [3725, '62:05'],
      [-1, '00:00'],
    ],
  ],
  [
    'a clock of hours, minutes and seconds',
    renderHourSeconds,
    [
      [3725, '01:02:05'],
      [360000, '100:00:00'],
      [0, '00:00:00'],
    ],
  ],
])('%s', (_name, format, cases) => {
  it.each(cases)('writes %p as %p', (duration, text) => {
    expect(format(duration as never)).toBe(text);
  });
});
