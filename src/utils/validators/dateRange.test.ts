import { validateDateRange } from './dateRange';

const minDate = '2023-01-10T15:00:00';
const maxDate = new Date(2023, 11, 20, 9);
const BOTH = ' Выбор дат возможен с 10.01.2023 по 20.12.2023.';

type Given = Parameters<typeof validateDateRange>;

it.each<[string, Given, string | undefined]>([
  ['the bounds themselves', ['10.01.2023', '2023-12-20T23:59', { minDate, maxDate }], undefined],
  [
    'a start before both bounds',
    ['09.01.2023', '20.12.2023', { minDate, maxDate }],
    `Некорректно указан период.${BOTH}`,
  ],
  [
    'an unreadable end between bounds',
    ['10.01.2023', '31.02.2023', { minDate, maxDate }],
    `Некорректно указан период.${BOTH}`,
  ],
  ['an unreadable end before one bound', ['10.01.2023', '31.02.2023', { maxDate }], undefined],
  [
    'an end after the last day',
    ['10.01.2023', '21.12.2023', { maxDate }],
    'Некорректно указан период. Выбор даты возможен по 20.12.2023.',
  ],
  [
    'a start before the first day',
    ['09.01.2023', '21.12.2023', { minDate }],
    'Некорректно указан период. Выбор даты возможен с 10.01.2023.',
  ],
  [
    'a start later on the same day',
    ['2023-05-05T12:01', '2023-05-05T12:00', {}],
    'Некорректно указан порядок дат.',
  ],
  [
    'a wrong end alone',
    [null, '21.12.2023', { minDate, maxDate, validateOnlyEndDate: true }],
    `Некорректно указано число.${BOTH}`,
  ],
  ['a wrong end without a start', [null, '21.12.2023', { minDate, maxDate }], undefined],
])('%s', (_name, given, message) => {
  expect(validateDateRange(...given)).toBe(message);
});
