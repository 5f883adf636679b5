import { buildWordForm, numWordForm } from './words';

it('chooses the form by the last two digits', () => {
  const numbers = {
    one: [1, 21, 101],
    few: [2, 3, 4, 22, 24, 102],
    many: [0, 5, 11, 12, 14, 19, 20, 25, 111, 114, -1, -2],
  };
  for (const [form, members] of Object.entries(numbers)) {
    expect(members.map((n) => buildWordForm(n, ['one', 'few', 'many']))).toEqual(
      members.map(() => form),
    );
  }
});

it.each([
  ['21 день', numWordForm(21, 'day')],
  ['3 года', numWordForm('3', 'year')],
  ['1,5 месяц', numWordForm('1,5', 'month')],
  ['1 символа', numWordForm(1, 'chars_parental')],
  ['', numWordForm(undefined, 'day')],
  ['нет', numWordForm('много', 'day', 'нет')],
])('writes "%s"', (expected, written) => {
  expect(written).toBe(expected);
});
