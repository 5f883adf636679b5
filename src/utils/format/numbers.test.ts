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
} from './numbers';

it.each([
  ['0,0', splitNumberWithDigestGroups(0)],
  ['-0,0', splitNumberWithDigestGroups(-0.04)],
  ['1 000,00', splitNumberWithDigestGroups('1000', 2)],
  ['0,02', splitNumberWithDigestGroups(0.019, 2)],
  ['1,5', splitNumberWithDigestGroups(1.5, 2, '-', true)],
  ['1 999', splitNumberWithDigestGroups(1999.9, 0, '-', true)],
  ['0,00', splitNumberWithDigestGroups(0.1 + 0.2 - 0.3, 2, '-', true)],

  ['1 234 567,89 ₽', formatAmountText(1234567.891)],
  ['-1 234,50 ₽', formatAmountText(-1234.5)],
  ['0,13 ₽', formatAmountText(0.125)],
  ['1,00 ₽', formatAmountText(1.005)],
  ['0,01 ₽', formatAmountText(0.019, '₽', '-', true)],
  ['0 ₽', formatAmountText(0, '₽', '-', true)],
  ['12,00', formatAmountText(12, '')],
  ['1 501 ₽', formatAmountShortText(1500.5)],
  ['-2 501 ₽', formatAmountShortText(-2500.5)],
  ['1 000 000 ₽', formatAmountShortText(999999.5)],
  ['0 $', formatAmountShortText(0.4, '$')],

  ['100 000 ₽', formatAmountWithPostfixText(99999.6)],
  ['-150 000 ₽', formatAmountWithPostfixText(-150000)],
  ['100,0 тыс ₽', formatAmountWithPostfixText(100000)],
  ['150 тыс ₽', formatAmountWithPostfixText(150000, 0)],
  ['900,0 тыс ₽', formatAmountWithPostfixText(899999)],
  ['0,9 млн ₽', formatAmountWithPostfixText(900000)],
  ['10 000,0 млн ₽', formatAmountWithPostfixText(9999999999)],
  ['10,0 млрд ₽', formatAmountWithPostfixText(10000000000)],

  ['12,34', formatPercentNumber(0.1234)],
  ['10', formatPercentNumber(0.1)],
  ['12,35 %', formatPercent(0.12345)],
  ['-5 %', formatPercent(-0.05)],
  ['0%', formatPercent(0, '-', false)],
  ['13 %', formatPercentExt(0.125)],
  ['10,0%', formatPercentExt(0.1, { fractionDigits: 1, addSpace: false })],
  ['7,25 %', formatPercentExt(7.25, { fractionDigits: 2, multiply: 1 })],
  ['12,3 %', formatPercentLong(0.1234)],
  ['46%', formatPercentCss(0.456)],
  ['-2%', formatPercentCss(-0.025)],
  ['1234,57', formatFloatNumber(1234.567)],
])('shows %s', (expected, shown) => {
  expect(shown).toBe(expected);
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
  for (const missing of [null, undefined, NaN]) {
    expect(formatters.map((format) => format(missing))).toEqual(formatters.map(() => '-'));
  }
  expect(formatAmountText(null, '₽', 'нет')).toBe('нет');
  expect(formatAmountWithPostfixText(null, 1, 'нет')).toBe('нет');
  expect(formatPercentExt(NaN, { defaultValue: 'нет' })).toBe('нет');
});
