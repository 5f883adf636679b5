import {
  isCorrectValueFormat,
  isEmptyValue,
  isFloatValue,
  isInRange,
  isInteger,
  isRequiredLength,
  isValidDate,
  isValidEmail,
  isValidPhone,
  parseFloatExt,
} from './checks';

const fileList = (length: number) => ({ length, [Symbol.toStringTag]: 'FileList' });

type Check = { check: (value: unknown) => boolean; passes: unknown[]; fails: unknown[] };

it.each<[string, Check]>([
  [
    'an empty value',
    {
      check: isEmptyValue,
      passes: [undefined, null, '', [], fileList(0)],
      fails: [0, false, ' ', {}, { length: 0 }, [0], fileList(1)],
    },
  ],
  [
    'a whole number',
    {
      check: isInteger,
      passes: ['-12', ' 7 ', 12],
      fails: ['1.5', 1.5, '', '1 000', '+1', NaN, Infinity, null],
    },
  ],
  [
    'a number',
    {
      check: isFloatValue,
      passes: ['1 000,5', '1\u00A0000,5', '-3.', 3.5],
      fails: [',5', '1e3', '1.2.3', '', ' ', '-', NaN, null, true],
    },
  ],
  [
    'an e-mail address',
    {
      check: isValidEmail,
      passes: ['ivan.petrov+loans@mail.platform.example', "o'neil|`{}~@a-b.example"],
      fails: [
        'ivan@localhost',
        'иван@a.example',
        'a b@a.example',
        'a@a_b.example',
        'a@a.example\n',
      ],
    },
  ],
  [
    'a Russian mobile number',
    {
      check: isValidPhone,
      passes: ['+7 (999) 123-45-67', '89991234567', '9991234567'],
      fails: ['+7 (499) 123-45-67', '999123456', '99912345678', '+89991234567'],
    },
  ],
  [
    'a date',
    {
      check: isValidDate,
      passes: ['31.02.2023'],
      fails: ['1.02.2023', '31.02.23', '2023-02-01', ' '],
    },
  ],
])('recognises %s', (_name, { check, passes, fails }) => {
  expect(passes.filter((value) => !check(value))).toEqual([]);
  expect(fails.filter(check)).toEqual([]);
});

it.each<[unknown, number]>([
  ['1 000,50', 1000.5],
  ['1\u202F000', 1000],
  ['12.', 12],
  ['-0,5 ₽', -0.5],
  ['1e3', 1000],
  ['abc', NaN],
  ['Infinity', NaN],
  ['', NaN],
  [7, 7],
  [undefined, NaN],
])('reads %p as the number %p', (value, expected) => {
  expect(parseFloatExt(value)).toBe(expected);
});

it('counts the limits themselves as within a range', () => {
  const limits = { min: 2, max: 3 };
  const inRange = ['1,9', '2', 3, '3,1', 'abc'].filter((value) => isInRange(value, limits));
  expect(inRange).toEqual(['2', 3, 'abc']);
});

it('counts the limits themselves as allowed lengths', () => {
  const limits = { min: 2, max: 3 };
  const values = ['a', 'ab', [1, 2, 3], 'abcd', 2];
  expect(values.filter((value) => isRequiredLength(value, limits))).toEqual(['ab', [1, 2, 3]]);
});

it('finds a match again and again with a pattern that has the flag "g"', () => {
  const format = /^\d{4}$/g;
  expect([1, 2, 3].map(() => isCorrectValueFormat('1234', { format }))).toEqual([true, true, true]);
});
