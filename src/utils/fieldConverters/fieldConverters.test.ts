import {
  ExactPercentValueConverter,
  FieldAmountValueConverter,
  FieldPercentValueConverter,
  type FieldValueConverter,
  NumberFieldConverter,
} from './';

const CONVERTERS = {
  percent: FieldPercentValueConverter as FieldValueConverter,
  exact: ExactPercentValueConverter as FieldValueConverter,
  amount: FieldAmountValueConverter as FieldValueConverter,
  count: NumberFieldConverter as FieldValueConverter,
};

type Kind = keyof typeof CONVERTERS;

/** What a form's field stores for an input, and what an input outside a form reports: that one normalizes first. */
function store(kind: Kind, input: unknown) {
  const { parse, normalize = (value) => value } = CONVERTERS[kind];
  return [normalize(parse(input)), parse(normalize(input))];
}

it.each<[Kind, string, unknown, string]>([
  ['percent', '5', 0.05, '5'],
  ['percent', '5,', '0.05,', '5,'],
  ['percent', '5,5', 0.055, '5.5'],
  ['percent', '5,0', '0.050', '5.0'],
  ['percent', '100.0', '1.0', '100.0'],
  ['percent', '0.0', '0.0', '0.0'],
  ['percent', '12.34', 0.1234, '12.3'],
  ['percent', '0,05', 0.0005, '0.1'],
  ['percent', '-3.5', -0.035, '-3.5'],
  ['percent', '+5%', 0.05, '5'],
  ['percent', '1 000', 10, '1000'],
  ['percent', '57', 0.57, '57'],
  ['percent', 'abc', 'abc', 'abc'],
  ['percent', '', '', ''],

  ['amount', '1234', 1234, '1 234'],
  ['amount', '12 34', 1234, '1 234'],
  ['amount', '1234,5', '1234,5', '1234,5'],
  ['amount', '1234,567', '1234,56', '1234,56'],
  ['amount', '1 234,5678', '1 234,56', '1 234,56'],
  ['amount', '1234.', '1234.', '1234.'],
  ['amount', '-100,123', '-100,12', '-100,12'],
  ['amount', '1 000 ₽', '1 000 ₽', '1 000 ₽'],
  ['amount', '', '', ''],

  ['count', '1\u00A0500', 1500, '1 500'],
  ['count', '0', 0, '0'],
  ['count', '1,5', '1,5', '1,5'],
  ['count', ' ', ' ', ' '],
  ['count', '99999999999999999', '99999999999999999', '99999999999999999'],
])('the %s field stores %j as %j and shows %j', (kind, text, stored, shown) => {
  expect(store(kind, text)).toEqual([stored, stored]);
  expect(CONVERTERS[kind].format(stored)).toBe(shown);
});

/** Types one key after another, where "⌫" deletes the last character, and looks at the text after each key. */
it.each<[Kind, string, string]>([
  ['percent', '5,5⌫⌫⌫', '5 → 5, → 5.5 → 5. → 5 → nothing'],
  ['percent', '100,0⌫⌫⌫5', '1 → 10 → 100 → 100, → 100.0 → 100. → 100 → 10 → 105'],
  ['percent', '0,05', '0 → 0, → 0.0 → 0.1'],
  ['percent', ',05', ', → 0.0 → 0.1'],
  ['percent', '12,04⌫⌫', '1 → 12 → 12, → 12.0 → 12.0 → 12. → 12'],
  ['exact', '98,05⌫⌫5', '9 → 98 → 98, → 98.0 → 98.05 → 98.0 → 98. → 98.5'],
  ['percent', '5,,5,', '5 → 5, → 5, → 5.5 → 5.5'],
  ['percent', '-0,5⌫⌫⌫⌫', '- → -0 → -0, → -0.5 → -0. → -0 → - → nothing'],
  [
    'amount',
    '1234,567⌫⌫⌫⌫',
    '1 → 12 → 123 → 1 234 → 1 234, → 1 234,5 → 1 234,56 → 1 234,56 → 1 234,5 → 1 234, → 1 234 → 123',
  ],
  ['count', '1234⌫05', '1 → 12 → 123 → 1 234 → 123 → 1 230 → 12 305'],
])('the %s field, while %s is typed, shows %s', (kind, keys, expected) => {
  let text = '';
  const shown = Array.from(keys, (key) => {
    const [stored] = store(kind, key === '⌫' ? text.slice(0, -1) : text + key);
    text = String(CONVERTERS[kind].format(stored));
    return text || 'nothing';
  });
  expect(shown.join(' → ')).toBe(expected);
});

it('shows and stores numbers without rounding errors', () => {
  const { percent, amount } = CONVERTERS;
  expect([1, 0.07, 1.001, 0.1 + 0.2, 0.1005, 0].map(percent.format)).toEqual([
    '100',
    '7',
    '100.1',
    '30',
    '10.1',
    '0',
  ]);
  expect([100.1, 5.6 + 0.1, 0].map(percent.parse)).toEqual([1.001, 0.057, 0]);
  expect([1000.5, -1234567, 0].map(amount.format)).toEqual(['1 001', '-1 234 567', '0']);
});

it('stores a missing value as it is, and shows nothing for it', () => {
  for (const kind of ['percent', 'amount', 'count'] as const) {
    expect([undefined, null].flatMap((value) => store(kind, value))).toEqual([
      undefined,
      undefined,
      null,
      null,
    ]);
  }
  expect([undefined, null].map(CONVERTERS.percent.format)).toEqual(['', '']);
});
