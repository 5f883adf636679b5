import { renderHook } from '@testing-library/react-native';

import type { CardsListLogicOptions } from './types';
import { useCardsListLogic } from './useCardsListLogic';

type Loan = { id: number; name: string; day: string };

const loans = ['b', 'a', 'd', 'c', 'a'].map((name, id): Loan => ({
  id,
  name,
  day: name < 'c' ? 'mon' : 'tue',
}));

/** Renders a list by name. Rows are grouped by day, and loans of the same name share a card. */
function renderList(initial: CardsListLogicOptions) {
  let calls = 0;
  /** Counts the calls of one of the list's functions. */
  const counted =
    <Result>(read: (loan: Loan) => Result) =>
    (loan: Loan) => {
      calls += 1;
      return read(loan);
    };
  const field = {
    name: 'name',
    searchable: true,
    selector: (_: unknown, loan: Loan) => counted(({ name }) => name)(loan),
  };
  const list = {
    buildItemProps: counted(({ name }) => ({ title: name })),
    groupBy: counted(({ day }) => ({ key: day })),
    mergeBy: counted(({ name }) => name),
  };
  const { result, rerender } = renderHook(
    ({ data, options }: { data: Loan[]; options: CardsListLogicOptions }) =>
      // Like most screens, this one writes a new list of the same fields at each render.
      useCardsListLogic(data, options, { ...list, fields: [field] }),
    { initialProps: { data: loans, options: initial } },
  );
  return {
    items: () => result.current,
    /** Returns how often the list's functions were called, and which rows got a new item. */
    change(options: CardsListLogicOptions, data = loans) {
      const before = new Set(result.current);
      calls = 0;
      rerender({ data, options });
      const changed = result.current.filter((item) => !before.has(item));
      return { calls, changed: changed.map(({ dataIndex }) => dataIndex) };
    },
  };
}

const options = { orderByField: 'name', orderDirection: 'asc', expandedRowDataId: -1 } as const;

it("expanding or selecting rows only changes their own items, and calls none of the list's functions", () => {
  const { items, change } = renderList(options);
  const first = items();
  expect(change({ ...options })).toEqual({ calls: 0, changed: [] });
  expect(items()).toBe(first);

  expect(change({ ...options, expandedRowDataId: 2 })).toEqual({ calls: 0, changed: [2] });
  expect(change({ ...options, expandedRowDataId: 3 })).toEqual({ calls: 0, changed: [3, 2] });
  // Row 3 is no longer expanded, row 0 is selected, and so is row 4, which shares the card of row 1.
  const selected = { ...options, selectedRowDataIds: [4, 0] };
  expect(change(selected)).toEqual({ calls: 0, changed: [1, 0, 3] });
  expect(items()[0]?.merged?.map((item) => item.selected)).toEqual([false, true]);
  expect(first.some((item) => item.selected || item.expanded)).toBe(false);
});

it('a further page or a search only changes the items of rows that look different afterwards', () => {
  const { items, change } = renderList(options);
  const more = [...loans, { id: 5, name: 'd', day: 'tue' }];
  expect(change(options, more).changed).toEqual([2]);
  expect(items().at(-1)?.merged).toHaveLength(2);

  const all = items();
  change({ ...options, search: 'd' }, more);
  change(options, more);
  // While row 2 was the only one found, it showed the title of its day. In the whole list it doesn't.
  const changed = items().filter((item, position) => item !== all[position]);
  expect(changed.map(({ dataIndex }) => dataIndex)).toEqual([2]);
});
