import { equals } from './equals';

class Loan {
  constructor(readonly id: number) {}
}

it.each<[unknown, unknown, boolean]>([
  [
    { filter: [{ name: 'rating', value: ['A'] }] },
    { filter: [{ name: 'rating', value: ['A'] }] },
    true,
  ],
  [{ a: 1, b: 2 }, { b: 2, a: 1 }, true],
  [[1, 2], [2, 1], false],
  [[1], { 0: 1 }, false],
  [new Loan(1), { id: 1 }, false],
  [{ a: [1] }, { a: null }, false],
  [{ a: null }, { a: [1] }, false],
  [{ a: undefined }, {}, false],
  [{ a: undefined }, { b: undefined }, false],
  [{ a: 1 }, { a: 1, b: 2 }, false],
  [1, '1', false],
  [null, undefined, false],
])('compares %j with %j', (a, b, expected) => {
  expect(equals(a, b)).toBe(expected);
});
