import { buildWordForm, numWordForm } from './words';

it.each([
  ['one', [1, 21, 101]],
  ['few', [2, 3, 4, 22, 24, 102]],
  ['many', [0, 5, 11, 12, 14, 19, 20, 25, 111, 114, -1, -2]],
])('chooses the form for "%s" by the last two digits of a number', (form, numbers) => {
  for (const number of numbers) {
    expect([number, buildWordForm(number, ['one', 'few', 'many'])]).toEqual([number, form]);
  }
});

it.each([
  ['a number', numWordForm(21, 'day'), '21 день'],
  ['a number that comes as a text', numWordForm('3', 'year'), '3 года'],
  ['a fraction, by its whole part', numWordForm('1,5', 'month'), '1,5 месяц'],
  ['a number after "больше"', numWordForm(1, 'chars_parental'), '1 символа'],
  ['no number as an empty text', numWordForm(undefined, 'day'), ''],
  ['no number as the given text', numWordForm('много', 'day', 'нет'), 'нет'],
])('writes %s', (_name, written, expected) => {
  expect(written).toBe(expected);
});
