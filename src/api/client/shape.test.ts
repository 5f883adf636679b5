import { readShape } from './shape';

const ROWS = { 'data?': [{ id: 0, 'files?': [{}] }] } as const;

it.each([
  ['is kept as it is', { status: 'OK', data: [{ id: 1, files: [{ url: 'a' }], more: 2 }] }],
  ['may have no data', { status: 'OK' }],
  ['may lack what is optional', { data: [{ id: 1 }, { id: 2 }] }],
])('an answer %s', (_, answer) => {
  expect(readShape(answer, ROWS)).toBe(answer);
});

it('null rows and members are left out, also within rows', () => {
  const answer = {
    data: [null, { id: 1, files: [null, { url: 'a' }] }, { id: 2, files: null }, null],
    total: 4,
  };
  expect(readShape(answer, ROWS)).toStrictEqual({
    data: [{ id: 1, files: [{ url: 'a' }] }, { id: 2 }],
    total: 4,
  });
});

it.each([
  ['a record in place of a list', { data: {} }, 'data'],
  ['a text in place of a row', { data: [{ id: 1 }, 'row'] }, 'data[]'],
  ['a list in place of a row', { data: [[]] }, 'data[]'],
  ['a row without its id', { data: [{}] }, 'data[].id'],
  ['a text in place of a number', { data: [{ id: '1' }] }, 'data[].id'],
  ['a list in place of the answer', [], ''],
])('an answer with %s is refused', (_, answer, part) => {
  expect(() => readShape(answer, ROWS)).toThrow(`at "${part}"`);
});

it('a record that must tell something may lack any member, but not all of them', () => {
  const shape = { 'data!': { 'balance?': {} } } as const;
  const partial = { data: { inn: '' } };
  expect(readShape(partial, shape)).toBe(partial);
  for (const data of [undefined, null, {}, { balance: null, inn: null }]) {
    expect(() => readShape({ data }, shape)).toThrow('at "data"');
  }
});
