import { equals } from './equals';

class Loan {
  constructor(readonly id: number) {}
}

const buildFilter = () => ({ filter: [{ name: 'rating', value: ['A'] }] });

it.each<[string, unknown, unknown]>([
  ['records that are the same at every depth', buildFilter(), buildFilter()],
  ['records whose keys have another order', { a: 1, b: 2 }, { b: 2, a: 1 }],
  ['filters for one day', { from: new Date(2026, 4, 20) }, { from: new Date(2026, 4, 20) }],
])('%s are equal', (_name, a, b) => {
  expect(equals(a, b)).toBe(true);
});

it.each<[string, unknown, unknown]>([
  ['lists in another order', [1, 2], [2, 1]],
  ['a list and a record', [1], { 0: 1 }],
  ['filters for two days', { from: new Date(2026, 4, 20) }, { from: new Date(2026, 4, 21) }],
  ['a record of a class and a plain one', new Loan(1), { id: 1 }],
  ['a list and null', { a: [1] }, { a: null }],
  ['null and a list', { a: null }, { a: [1] }],
  ['an undefined key and a missing one', { a: undefined }, {}],
  ['undefined keys of other names', { a: undefined }, { b: undefined }],
  ['a record and one with a further key', { a: 1 }, { a: 1, b: 2 }],
  ['a number and its text', 1, '1'],
  ['null and undefined', null, undefined],
])('%s are not equal', (_name, a, b) => {
  expect(equals(a, b)).toBe(false);
});
