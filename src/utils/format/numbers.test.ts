import {
  formatAmountShortText,
  formatAmountText,
  formatAmountWithPostfixText,
  formatFloatNumber,
  formatPercent,
  formatPercentCss,
  formatPercentExt,
  formatPercentLong,
  formatPercentNumber,
  splitNumberWithDigestGroups,
  type Numeric,
} from './numbers';

describe.each<[string, (value: Numeric) => string, [number | string, string][]]>([
  [
    'a number with one decimal',
    (value) => splitNumberWithDigestGroups(value),
    [
      [0, '0,0'],
      [-0.04, '-0,0'],
    ],
  ],
  [
    'a number rounded to two decimals',
    (value) => splitNumberWithDigestGroups(value, 2),
    [
      ['1000', '1 000,00'],
      [0.019, '0,02'],
    ],
  ],
  [
    'a number cut off after two decimals',
    (value) => splitNumberWithDigestGroups(value, 2, '-', true),
    [
      [1.5, '1,5'],
      [0.1 + 0.2 - 0.3, '0,00'],
    ],
  ],
  [
    'a number without its decimals',
    (value) => splitNumberWithDigestGroups(value, 0, '-', true),
    [[1999.9, '1 999']],
  ],
  [
    'an amount',
    (value) => formatAmountText(value),
    [
      [1234567.891, '1 234 567,89 ₽'],
      [-1234.5, '-1 234,50 ₽'],
      [0.125, '0,13 ₽'],
      [1.005, '1,00 ₽'],
    ],
  ],
  [
    'an amount cut off after its kopecks',
    (value) => formatAmountText(value, '₽', '-', true),
    [
      [0.019, '0,01 ₽'],
      [0, '0 ₽'],
    ],
  ],
  ['an amount without a currency', (value) => formatAmountText(value, ''), [[12, '12,00']]],
  [
    'an amount in whole roubles',
    (value) => formatAmountShortText(value),
    [
      [1500.5, '1 501 ₽'],
      [-2500.5, '-2 501 ₽'],
      [999999.5, '1 000 000 ₽'],
    ],
  ],
  ['an amount in whole dollars', (value) => formatAmountShortText(value, '$'), [[0.4, '0 $']]],
  [
    'a shortened amount',
    (value) => formatAmountWithPostfixText(value),
    [
      [99999.6, '100 000 ₽'],
      [-150000, '-150 000 ₽'],
      [100000, '100,0 тыс ₽'],
      [899999, '900,0 тыс ₽'],
      [900000, '0,9 млн ₽'],
      [9999999999, '10 000,0 млн ₽'],
      [10000000000, '10,0 млрд ₽'],
    ],
  ],
  [
    'a shortened amount without decimals',
    (value) => formatAmountWithPostfixText(value, 0),
    [[150000, '150 тыс ₽']],
  ],
  [
    'a rate without a percent sign',
    (value) => formatPercentNumber(value),
    [
      [0.1234, '12,34'],
      [0.1, '10'],
    ],
  ],
  [
    'a rate',
    (value) => formatPercent(value),
    [
      [0.12345, '12,35 %'],
      [-0.05, '-5 %'],
    ],
  ],
  ['a rate without a space', (value) => formatPercent(value, '-', false), [[0, '0%']]],
  ['a rate in whole percent', (value) => formatPercentExt(value), [[0.125, '13 %']]],
  [
    'a rate with one decimal and no space',
    (value) => formatPercentExt(value, { fractionDigits: 1, addSpace: false }),
    [[0.1, '10,0%']],
  ],
  [
    'a rate that is in percent already',
    (value) => formatPercentExt(value, { fractionDigits: 2, multiply: 1 }),
    [[7.25, '7,25 %']],
  ],
  ['a rate with one decimal', (value) => formatPercentLong(value), [[0.1234, '12,3 %']]],
  [
    'a width for styles',
    (value) => formatPercentCss(value),
    [
      [0.456, '46%'],
      [-0.025, '-2%'],
    ],
  ],
  ['a number for a text field', (value) => formatFloatNumber(value), [[1234.567, '1234,57']]],
])('%s', (_name, format, cases) => {
  it.each(cases)('writes %p as %p', (value, text) => {
    expect(format(value)).toBe(text);
  });
});

it('shows the text for a missing value alone, without currency or percent', () => {
  const formatters = [
    splitNumberWithDigestGroups,
    formatAmountText,
    formatAmountShortText,
    formatAmountWithPostfixText,
    formatPercentNumber,
    formatPercent,
    formatPercentExt,
    formatPercentLong,
    formatPercentCss,
    formatFloatNumber,
  ];
  for (const missing of [null, undefined, NaN, '12,5', {} as string]) {
    expect(formatters.map((format) => format(missing))).toEqual(formatters.map(() => '-'));
  }
  expect(formatAmountText(null, '₽', 'нет')).toBe('нет');
  expect(formatAmountWithPostfixText(null, 1, 'нет')).toBe('нет');
  expect(formatPercentExt(NaN, { defaultValue: 'нет' })).toBe('нет');
});
