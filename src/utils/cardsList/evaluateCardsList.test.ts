import { evaluateCardsList } from './evaluateCardsList';
import type { CardsListField, CardsListFilter, CardsListLogicOptions } from './types';

type Record = { id: number; value?: unknown; group?: string; loan?: string | number };

const recordsOf = (...values: unknown[]): Record[] => values.map((value, id) => ({ id, value }));

const idsOf = (items: readonly { data: Record }[]) => items.map(({ data }) => data.id);

const field: CardsListField<Record> = { name: 'value', searchable: true, sort: true };

const find = (data: Record[], options: CardsListLogicOptions, fields = [field]) =>
  idsOf(evaluateCardsList(data, options, { fields }));

it.each<[string, number[]]>([
  ['иВаН', [0, 4]],
  ['0', [2]],
  [' ', [0]],
  ['null', []],
])('searches for "%s" in any letter case', (search, expected) => {
  const data = recordsOf('Пётр Иванов', null, 0, undefined, 'ИВАН');
  expect(find(data, { search })).toEqual(expected);
  expect(find(data, { search }, [{ name: 'value' }])).toEqual([0, 1, 2, 3, 4]);
});

it.each<[Omit<CardsListFilter, 'field'>, unknown[]]>([
  [{ values: ['A', 5] }, ['A', 5]],
  [{ values: [] }, ['A', 'a', 5, 10, 11, '5']],
  [{ from: 5, to: 10 }, [5, 10, '5']],
])('filters by %j', (filter, expected) => {
  const data = recordsOf('A', 'a', undefined, 5, 10, 11, 0, '', NaN, '5').filter(
    ({ value }) => filter.from === undefined || !/a/i.test(String(value)),
  );
  const filters = [
    { field: 'unknown', values: ['x'] },
    { field: 'value', ...filter },
  ];
  const items = evaluateCardsList(data, { filters }, { fields: [field] });
  expect(items.map(({ data: { value } }) => value)).toEqual(expected);
});

describe('sorting', () => {
  const invalid = new Date('no date');

  it.each<[string, unknown[], unknown[]]>([
    ['numbers by value', [10, 9, 2], [2, 9, 10]],
    ['texts by code units', ['б', 'Я', 'а'], ['Я', 'а', 'б']],
    ['around what has no value', [3, null, 2, undefined, NaN, 1], [1, null, 2, undefined, NaN, 3]],
    [
      'around unreadable dates',
      [new Date(2), invalid, new Date(1)],
      [new Date(1), invalid, new Date(2)],
    ],
    ['numbers among which stands a text', [3, '–', 2, 4, 1], [1, 2, 3, 4, '–']],
  ])('sorts %s', (_, values, expected) => {
    const items = evaluateCardsList(
      recordsOf(...values),
      { orderByField: 'value', orderDirection: 'asc' },
      { fields: [field] },
    );
    expect(items.map(({ data }) => data.value)).toEqual(expected);
  });

  it('keeps the order of equal rows in both directions', () => {
    const data = recordsOf('b', 'a', 'b', 'a');
    const sorted = (orderDirection: 'asc' | 'desc') =>
      find(data, { orderByField: 'value', orderDirection });
    expect(sorted('asc')).toEqual([1, 3, 0, 2]);
    expect(sorted('desc')).toEqual([0, 2, 1, 3]);
  });

  it('prefers the order of the list to that of the field, and this to its key', () => {
    const data = recordsOf(2, 3, 1);
    const options = { orderByField: 'value' };
    const sortKey = (value: unknown) => -(value as number);
    const byId = (a: Record, b: Record) => b.id - a.id;
    expect(find(data, options, [{ ...field, sortKey }])).toEqual([1, 0, 2]);
    expect(find(data, options, [{ ...field, sortKey, customCompare: byId }])).toEqual([2, 1, 0]);
    const items = evaluateCardsList(data, {}, { fields: [field], customCompare: byId });
    expect(idsOf(items)).toEqual([2, 1, 0]);
  });
});

describe('merging', () => {
  const rows = (...texts: string[]): Record[] =>
    texts.map((text, id) => {
      const [group, loan] = text.split(' ');
      return { id, group, loan: loan === '0' ? 0 : loan };
    });
  const list = {
    groupBy: ({ group }: Record) => (group === '-' ? undefined : { key: group }),
    mergeBy: ({ loan }: Record) => loan,
  };
  const mergedIds = (data: Record[], options: CardsListLogicOptions = {}) =>
    evaluateCardsList(data, options, list).map(({ data: { id }, merged }) =>
      merged ? idsOf(merged) : id,
    );

  it.each<[string, number, string[], unknown[]]>([
    ['within a group', 0, ['mon a', 'mon b', 'mon a', 'tue a', 'tue a'], [[0, 2], 1, [3, 4]]],
    ['never by an empty key', 0, ['mon 0', 'mon 0', 'mon', 'mon'], [0, 1, 2, 3]],
    [
      'what has no group with any',
      0,
      ['mon a', 'tue a', '- a', 'tue a'],
      [
        [0, 2],
        [1, 3],
      ],
    ],
    [
      'until a preview is full',
      3,
      ['mon a', 'mon a', 'mon a', 'mon b', 'mon c'],
      [[0, 1, 2], 3, 4],
    ],
    ['no more than a preview needs', 2, ['mon a', 'mon b', 'mon a'], [0, 1]],
  ])('merges %s', (_, limit, texts, expected) => {
    expect(mergedIds(rows(...texts), { limit })).toEqual(expected);
  });

  it('tells the card of a row what was merged into it', () => {
    const [item] = evaluateCardsList(
      rows('mon a', 'mon a'),
      { expandedRowDataId: 0, selectedRowDataIds: [1] },
      { ...list, buildItemProps: ({ id }) => ({ title: `Заём ${id}` }) },
    );
    expect(item?.props).toMatchObject({ title: 'Заём 0', context: { expanded: true } });
    expect(item?.props.context?.renderItem).toBe(item);
    expect(item?.props.context?.merged?.[0]).toBe(item);
    expect(item?.props.context?.mergedData?.map(({ id }) => id)).toEqual([0, 1]);
    expect(item?.merged?.map(({ selected }) => selected)).toEqual([false, true]);
  });
});

it('knows a row by its place in the data, however it is sorted and grouped', () => {
  const items = evaluateCardsList(
    recordsOf('b', 'a', 'b', 'c'),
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
  const table = items.map((item) => [
    item.key,
    item.shouldRenderGroup,
    item.selected,
    item.selectable,
    item.expanded,
  ]);
  expect(table).toEqual([
    ['1', true, false, true, false],
    ['0', true, false, false, false],
    ['2', false, true, true, false],
    ['3', true, true, true, true],
  ]);
  expect(evaluateCardsList(undefined, {}, {})).toEqual([]);
});
