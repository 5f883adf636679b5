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

it.each<[(value: unknown) => boolean, { passes: unknown[]; fails: unknown[] }]>([
  [
    isEmptyValue,
    {
      passes: [undefined, null, '', [], fileList(0)],
      fails: [0, false, ' ', {}, { length: 0 }, [0], fileList(1)],
    },
  ],
  [
    isInteger,
    { passes: ['-12', ' 7 ', 12], fails: ['1.5', 1.5, '', '1 000', '+1', NaN, Infinity, null] },
  ],
  [
    isFloatValue,
    {
      passes: ['1 000,5', '1\u00A0000,5', '-3.', 3.5],
      fails: [',5', '1e3', '1.2.3', '', ' ', '-', NaN, null, true],
    },
  ],
  [
    isValidEmail,
    {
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
    isValidPhone,
    {
      passes: ['+7 (999) 123-45-67', '89991234567', '9991234567'],
      fails: ['+7 (499) 123-45-67', '999123456', '99912345678', '+89991234567'],
    },
  ],
  [isValidDate, { passes: ['31.02.2023'], fails: ['1.02.2023', '31.02.23', '2023-02-01', ' '] }],
])('%p', (check, { passes, fails }) => {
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
])('reads %j as %d', (value, expected) => {
  expect(parseFloatExt(value)).toBe(expected);
});

it('counts the limits themselves as within', () => {
  const limits = { min: 2, max: 3 };
  expect(['1,9', '2', 3, '3,1', 'abc'].map((value) => isInRange(value, limits))).toEqual([
    false,
    true,
    true,
    false,
    true,
  ]);
  expect(['a', 'ab', [1, 2, 3], 'abcd', 2].map((value) => isRequiredLength(value, limits))).toEqual(
    [false, true, true, false, false],
  );
});

it('matches a pattern that has the flag "g" time after time', () => {
  const format = /^\d{4}$/g;
  expect([1, 2, 3].map(() => isCorrectValueFormat('1234', { format }))).toEqual([true, true, true]);
});
