import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { useState } from 'react';

import type { CardsListField, CardsListFilter, CardsListSort } from '#/utils/cardsList';

import { CardsListBottomControls } from './CardsListBottomControls';
import { FieldFilterBadgeList } from './FieldFilterBadgeList';

const fields: readonly CardsListField[] = [
  { name: 'date', title: 'Дата', sort: true, sortTitle: 'дате инвестиций' },
  { name: 'amount', title: 'сумме', sort: true },
  {
    name: 'rating',
    title: 'Рейтинг',
    filterType: 'multi-check',
    filterValues: ['A', 'B', 'C'],
    renderFilterItem: (value) => String('ABC'.indexOf(String(value)) + 1),
  },
  { name: 'city', title: 'Город', filterType: 'multi-check', filterValues: ['Омск', 'Тверь'] },
];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const filtered = jest.fn<void, [readonly CardsListFilter[]]>();
const sorted = jest.fn<void, [CardsListSort]>();

function Controls(props: { enableSort?: boolean; enableFilter?: boolean }) {
  const [chosen, choose] = useState<readonly CardsListFilter[]>([]);
  const [order, setOrder] = useState<CardsListSort>({ field: fields[0], direction: 'desc' });
  return (
    <>
      <FieldFilterBadgeList fields={fields} filter={chosen} onChange={choose} />
      <CardsListBottomControls
        fields={fields}
        sort={order}
        filter={chosen}
        hide={false}
        enableSort
        enableFilter
        onSortChange={(next) => {
          sorted(next);
          setOrder(next);
        }}
        onFilterChange={(next) => {
          filtered(next);
          choose(next);
        }}
        {...props}
      />
    </>
  );
}

/** Presses the last match: a badge can have the same text as a button of the window above it. */
const press = (name: string) => fireEvent.press(screen.getAllByText(name).at(-1)!);
const badges = () =>
  screen
    .queryAllByLabelText(/^Убрать фильтр/)
    .map(({ props }) => props.accessibilityLabel as string);
const checked = () =>
  screen.getAllByRole('checkbox').map(({ props }) => props.accessibilityState.checked as boolean);

it('ticks all values of an unfiltered field, and from the first press filters by the pressed ones', () => {
  render(<Controls />);
  press('Фильтр');
  press('Рейтинг');
  expect(checked()).toEqual([true, true, true]);
  press('2');
  expect(checked()).toEqual([false, true, false]);
  press('3');
  press('Назад');
  expect(screen.getByText('2 значения')).toBeOnTheScreen();

  press('Город');
  press('Омск');
  // On the page of a field, "Применить" leads back to the list of fields and leaves the window open.
  press('Применить');
  expect(filtered).toHaveBeenLastCalledWith([
    { field: 'rating', values: ['B', 'C'] },
    { field: 'city', values: ['Омск'] },
  ]);
  expect(badges()).toEqual(['Убрать фильтр Рейтинг: 2,3', 'Убрать фильтр Город: Омск']);

  press('Рейтинг');
  press('2');
  press('3');
  expect(checked()).toEqual([false, false, false]);
  press('Назад');
  expect(filtered).toHaveBeenLastCalledWith([
    { field: 'city', values: ['Омск'] },
    { field: 'rating', values: [] },
  ]);
  expect(badges()).toHaveLength(1);
  press('Сбросить');
  expect([badges(), screen.getAllByText('Любой').length]).toEqual([[], 2]);
});

it('counts two presses that come before the next redraw', () => {
  const pressBoth = (...names: string[]) => act(() => names.forEach(press));
  render(<Controls />);
  press('По дате инвестиций  ▼');
  pressBoth('По убыванию', 'По сумме');
  press('Применить');
  expect(screen.getByText('По сумме  ▲')).toBeOnTheScreen();

  press('Фильтр');
  press('Рейтинг');
  pressBoth('1', '3');
  expect(checked()).toEqual([true, false, true]);
  press('Назад');
  press('Город');
  pressBoth('Сбросить', 'Омск');
  expect(badges()).toHaveLength(2);
  pressBoth('Рейтинг:', 'Город:');
  expect(badges()).toEqual([]);
});

it('sorts by the chosen field, in the direction that the window shows', () => {
  render(<Controls />);
  press('По дате инвестиций  ▼');
  press('По сумме');
  press('По убыванию');
  press('По сумме');
  expect(sorted.mock.calls).toEqual([
    [{ field: fields[1], direction: 'desc' }],
    [{ field: fields[1], direction: 'asc' }],
  ]);
  press('Применить');
  expect(screen.getByText('По сумме  ▲')).toBeOnTheScreen();
});

it.each([
  ['sorted and filtered', {}, ['По дате инвестиций  ▼', 'Фильтр']],
  ['only sorted', { enableFilter: false }, ['По дате инвестиций  ▼']],
  ['only filtered', { enableSort: false }, ['Фильтр']],
  ['neither sorted nor filtered', { enableSort: false, enableFilter: false }, []],
])('shows the right buttons over a list that can be %s', (_, props, titles) => {
  render(<Controls {...props} />);
  expect(
    screen.queryAllByRole('button').map((button) => within(button).getByText(/./).props.children),
  ).toEqual(titles);
});
