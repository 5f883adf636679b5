import { validateDateRange } from './dateRange';

const minDate = '2023-01-10T15:00:00';
const maxDate = new Date(2023, 11, 20, 9);
const BOTH_BOUNDS = ' Выбор дат возможен с 10.01.2023 по 20.12.2023.';

type Given = Parameters<typeof validateDateRange>;

it.each<[string, Given]>([
  ['the bounds themselves', ['10.01.2023', '2023-12-20T23:59', { minDate, maxDate }]],
  ['an unreadable end if there is only one bound', ['10.01.2023', '31.02.2023', { maxDate }]],
  ['an end out of bounds while there is no start', [null, '21.12.2023', { minDate, maxDate }]],
])('accepts %s', (_name, given) => {
  expect(validateDateRange(...given)).toBeUndefined();
});

it.each<[string, Given, string]>([
  [
    'a start before the first day',
    ['09.01.2023', '20.12.2023', { minDate, maxDate }],
    `Некорректно указан период.${BOTH_BOUNDS}`,
  ],
  [
    'an unreadable end if there are two bounds',
    ['10.01.2023', '31.02.2023', { minDate, maxDate }],
    `Некорректно указан период.${BOTH_BOUNDS}`,
  ],
  [
    'an end after the last day if there is no first one',
    ['10.01.2023', '21.12.2023', { maxDate }],
    'Некорректно указан период. Выбор даты возможен по 20.12.2023.',
  ],
  [
    'a start before the first day if there is no last one',
    ['09.01.2023', '21.12.2023', { minDate }],
    'Некорректно указан период. Выбор даты возможен с 10.01.2023.',
  ],
  [
    'a start that is later on the same day than the end',
    ['2023-05-05T12:01', '2023-05-05T12:00', {}],
    'Некорректно указан порядок дат.',
  ],
  [
    'an end out of bounds without a start if only the end is checked',
    [null, '21.12.2023', { minDate, maxDate, validateOnlyEndDate: true }],
    `Некорректно указано число.${BOTH_BOUNDS}`,
  ],
])('refuses %s', (_name, given, message) => {
  expect(validateDateRange(...given)).toBe(message);
});
