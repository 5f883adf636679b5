import { evaluateCardsList } from './evaluateCardsList';
import { buildItemContext } from './items';
import type { CardsListField, CardsListFilter, CardsListLogicOptions } from './types';

type Record = { id: number; value?: unknown; group?: string; loan?: string | number };

/** Makes one record for each value. Its id is its index. */
const makeRecords = (...values: unknown[]): Record[] => values.map((value, id) => ({ id, value }));

const idsOf = (items: readonly { data: Record }[]) => items.map(({ data }) => data.id);
const valuesOf = (items: readonly { data: Record }[]) => items.map(({ data }) => data.value);

const field: CardsListField<Record> = { name: 'value', searchable: true, sort: true };

/** Returns the ids of the records that a list shows. */
const show = (data: Record[], options: CardsListLogicOptions, fields = [field]) =>
  idsOf(evaluateCardsList(data, options, { fields }));

it.each<[string, number[]]>([
  ['иВаН', [0, 4]],
  ['0', [2]],
  [' ', [0]],
  ['null', []],
])('searches for "%s" in any letter case', (search, expected) => {
  const data = makeRecords('Пётр Иванов', null, 0, undefined, 'ИВАН');
  expect(show(data, { search })).toEqual(expected);
});

it('ignores a search if no field is searchable', () => {
  expect(show(makeRecords('Пётр', 'Иван'), { search: 'Иван' }, [{ name: 'value' }])).toEqual([
    0, 1,
  ]);
});

it.each<{
  name: string;
  filter: Omit<CardsListFilter, 'field'>;
  data: unknown[];
  found: unknown[];
}>([
  {
    name: 'one of some values',
    filter: { values: ['A', 5] },
    data: ['A', 'a', undefined, 5, 10, 11, 0, '', NaN, '5'],
    found: ['A', 5],
  },
  {
    name: 'any value at all, without values or bounds',
    filter: { values: [] },
    data: ['A', 'a', undefined, 5, 10, 11, 0, '', NaN, '5'],
    found: ['A', 'a', 5, 10, 11, '5'],
  },
  {
    name: 'a value between two bounds',
    filter: { from: 5, to: 10 },
    data: [undefined, 5, 10, 11, 0, '', NaN, '5'],
    found: [5, 10, '5'],
  },
])('filters for $name', ({ filter, data, found }) => {
  const filters = [
    { field: 'unknown', values: ['x'] },
    { field: 'value', ...filter },
  ];
  const items = evaluateCardsList(makeRecords(...data), { filters }, { fields: [field] });
  expect(valuesOf(items)).toEqual(found);
});

describe('sorting', () => {
  const invalid = new Date('no date');

  it.each<[string, unknown[], unknown[]]>([
    ['sorts numbers by their value', [10, 9, 2], [2, 9, 10]],
    ['sorts texts by their code units', ['б', 'Я', 'а'], ['Я', 'а', 'б']],
    [
      'leaves rows without a value where they are',
      [3, null, 2, undefined, NaN, 1],
      [1, null, 2, undefined, NaN, 3],
    ],
    [
      'leaves rows with an invalid date where they are',
      [new Date(2), invalid, new Date(1)],
      [new Date(1), invalid, new Date(2)],
    ],
    ['puts texts after numbers', [3, '–', 2, 4, 1], [1, 2, 3, 4, '–']],
  ])('%s', (_name, values, expected) => {
    const items = evaluateCardsList(
      makeRecords(...values),
      { orderByField: 'value', orderDirection: 'asc' },
      { fields: [field] },
    );
    expect(valuesOf(items)).toEqual(expected);
  });

  it('keeps the order of equal rows in both directions', () => {
    const data = makeRecords('b', 'a', 'b', 'a');
    const sort = (orderDirection: 'asc' | 'desc') =>
      show(data, { orderByField: 'value', orderDirection });
    expect(sort('asc')).toEqual([1, 3, 0, 2]);
    expect(sort('desc')).toEqual([0, 2, 1, 3]);
  });

  it("prefers the list's own order to the field's, and that to the field's sort key", () => {
    const data = makeRecords(2, 3, 1);
    const options = { orderByField: 'value' };
    const sortKey = (value: unknown) => -(value as number);
    const byIdDownwards = (a: Record, b: Record) => b.id - a.id;
    expect(show(data, options, [{ ...field, sortKey }])).toEqual([1, 0, 2]);
    expect(show(data, options, [{ ...field, sortKey, customCompare: byIdDownwards }])).toEqual([
      2, 1, 0,
    ]);
    const items = evaluateCardsList(data, {}, { fields: [field], customCompare: byIdDownwards });
    expect(idsOf(items)).toEqual([2, 1, 0]);
  });
});

describe('merging', () => {
  /** Makes records of texts such as "mon a": a group and a loan. "-" stands for no group. */
  const makeRows = (...texts: string[]): Record[] =>
    texts.map((text, id) => {
      const [group, loan] = text.split(' ');
      return { id, group, loan: loan === '0' ? 0 : loan };
    });
  const list = {
    groupBy: ({ group }: Record) => (group === '-' ? undefined : { key: group }),
    mergeBy: ({ loan }: Record) => loan,
  };
  /** Returns the id of each shown row, or the ids of the rows that share a card. */
  const showMerged = (data: Record[], options: CardsListLogicOptions = {}) =>
    evaluateCardsList(data, options, list).map(({ data: { id }, merged }) =>
      merged ? idsOf(merged) : id,
    );

  it.each<{ name: string; rows: string[]; limit?: number; shown: unknown[] }>([
    {
      name: 'merges rows of one loan within their group',
      rows: ['mon a', 'mon b', 'mon a', 'tue a', 'tue a'],
      shown: [[0, 2], 1, [3, 4]],
    },
    {
      name: 'never merges rows with an empty key',
      rows: ['mon 0', 'mon 0', 'mon', 'mon'],
      shown: [0, 1, 2, 3],
    },
    {
      name: 'merges a row without a group into any group',
      rows: ['mon a', 'tue a', '- a', 'tue a'],
      shown: [
        [0, 2],
        [1, 3],
      ],
    },
    {
      name: 'takes further rows until a preview is full',
      rows: ['mon a', 'mon a', 'mon a', 'mon b', 'mon c'],
      limit: 3,
      shown: [[0, 1, 2], 3, 4],
    },
    {
      name: 'takes no further rows once a preview is full',
      rows: ['mon a', 'mon b', 'mon a'],
      limit: 2,
      shown: [0, 1],
    },
  ])('$name', ({ rows, limit = 0, shown }) => {
    expect(showMerged(makeRows(...rows), { limit })).toEqual(shown);
  });

  it('opens a card if any of its rows is the open one, and tells it of all of them', () => {
    const [item] = evaluateCardsList(
      makeRows('mon a', 'mon a'),
      { expandedRowDataId: 1, selectedRowDataIds: [1] },
      { ...list, buildItemProps: ({ id }) => ({ title: `Заём ${id}` }) },
    );
    expect(item?.props).toEqual({ title: 'Заём 0' });
    const { expanded, mergedData } = buildItemContext(item!);
    expect([expanded, mergedData?.map(({ id }) => id)]).toEqual([true, [0, 1]]);
    expect(item?.merged?.map(({ selected }) => selected)).toEqual([false, true]);
  });
});

it('knows a row by its index in the data, however the list is sorted and grouped', () => {
  const items = evaluateCardsList(
    makeRecords('b', 'a', 'b', 'c'),
    {
      orderByField: 'value',
      orderDirection: 'asc',
      selectedRowDataIds: [2, 3],
      expandedRowDataId: 3,
    },
    {
      fields: [field],
      groupBy: ({ value }) => ({ key: value as string }),
      canSelectItem: ({ id }) => id !== 0,
    },
  );
  const keysWhere = (flag: 'shouldRenderGroup' | 'selected' | 'selectable' | 'expanded') =>
    items.filter((item) => item[flag]).map(({ key }) => key);
  expect(items.map(({ key }) => key)).toEqual(['1', '0', '2', '3']);
  expect(keysWhere('shouldRenderGroup')).toEqual(['1', '0', '3']);
  expect(keysWhere('selected')).toEqual(['2', '3']);
  expect(keysWhere('selectable')).toEqual(['1', '2', '3']);
  expect(keysWhere('expanded')).toEqual(['3']);
});

it('shows nothing while there are no data', () => {
  expect(evaluateCardsList(undefined, {}, {})).toEqual([]);
});
