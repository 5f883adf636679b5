import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { FlatList, RefreshControl, StyleSheet, type ViewStyle } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { Text } from '#/components/text/Text/Text';

import { CardsList, type CardsListCardProps, type CardsListProps } from './CardsList';

type Loan = { id: string; name: string; amount: number; sold?: boolean };

const loans: readonly Loan[] = [
  { id: 'a', name: 'Волга', amount: 1 },
  { id: 'b', name: 'Урал', amount: 3, sold: true },
  { id: 'c', name: 'Нева', amount: 2 },
];

const fields = [
  { name: 'amount', sort: true },
  { name: 'name', searchable: true },
];

// FlatList draws further rows after a while, which real timers would do in the middle of a test.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const drawn: string[] = [];
const mounted = jest.fn();

function Card({ name, amount, context, expanded }: CardsListCardProps<Loan>) {
  drawn.push(name);
  useEffect(() => mounted(), []);
  const sum = (context?.mergedData ?? [{ amount }]).reduce((all, row) => all + row.amount, 0);
  return (
    <Text testID="card">
      {name} {sum} {expanded ? 'открыт' : ''}
    </Text>
  );
}

const Details = ({ name }: { name: string }) => <Text>Подробно: {name}</Text>;

const keyExtractor = ({ id }: Loan) => id;

const list = (props: Partial<CardsListProps<Loan>> = {}) => (
  <CardsList data={loans} fields={fields} cardComponent={Card} {...props} />
);
const shown = () => screen.queryAllByTestId('card').map((card) => readText(card).trim());
const readText = ({ props }: { props: { children?: unknown } }) =>
  (props.children as unknown[]).join('');
const viewsAround = ({ parent }: ReactTestInstance): ReactTestInstance[] =>
  parent ? [...(typeof parent.type === 'string' ? [parent] : []), ...viewsAround(parent)] : [];
const press = (text: string | RegExp) => fireEvent.press(screen.getByText(text));
const boxes = () => screen.getAllByRole('checkbox');
const ticked = () => boxes().map(({ props }) => props.accessibilityState.checked as unknown);

it('searches and sorts the records that it has, the largest first, and leaves them as they are', () => {
  render(list({ enableSearch: true }));
  expect(loans[0]).toEqual({ id: 'a', name: 'Волга', amount: 1 });
  expect(shown()).toEqual(['Урал 3', 'Нева 2', 'Волга 1']);
  fireEvent.changeText(screen.getByLabelText('Поиск'), 'В');
  expect(shown()).toEqual(['Нева 2', 'Волга 1']);
});

it('reports its search, sort and filter to a remote source, first when it opens and then after each change', () => {
  const report = jest.fn();
  const config = { filter: [{ field: 'status', values: ['active'] }] };
  const remote = { remoteSource: true, onRemoteStateChange: report, enableSearch: true };
  const { rerender } = render(list({ ...remote, config }));
  const state = {
    offset: 0,
    limit: undefined,
    aggregation: undefined,
    filter: config.filter,
    search: undefined as string | undefined,
    sortField: 'amount',
    sortDirection: 'desc',
  };
  expect(shown()).toEqual(['Волга 1', 'Урал 3', 'Нева 2']);
  for (const search of ['a', 'ab']) {
    fireEvent.changeText(screen.getByLabelText('Поиск'), search);
  }
  expect(report.mock.calls).toEqual([
    ['onPropsChange', state],
    ['search', { ...state, search: 'a' }],
    ['onPropsChange', { ...state, search: 'a' }],
    ['search', { ...state, search: 'ab' }],
    ['onPropsChange', { ...state, search: 'ab' }],
  ]);

  // The list keeps its filter when the source has none, and takes over a new one from the source.
  report.mockClear();
  rerender(list({ ...remote, config: {} }));
  expect(report).not.toHaveBeenCalled();
  rerender(list({ ...remote, config: { filter: [] } }));
  expect(report.mock.calls).toEqual([['onPropsChange', { ...state, search: 'ab', filter: [] }]]);
});

describe('ticks', () => {
  const selecting = {
    selectionMode: 'multiple',
    canSelectItem: ({ sold }: Loan) => !sold,
    keyExtractor,
    enableSearch: true,
  } as const;

  it('are set by "Выбрать все" on every row that can be selected, including those that the search hides', () => {
    const onAllSelected = jest.fn();
    render(list({ ...selecting, onAllSelected }));
    fireEvent.changeText(screen.getByLabelText('Поиск'), 'волга');
    press('Выбрать все');
    fireEvent.changeText(screen.getByLabelText('Поиск'), '');
    expect(ticked()).toEqual([true, false, true, true]);
    fireEvent.press(boxes()[3]!);
    expect(ticked()).toEqual([false, false, true, false]);
    expect(onAllSelected.mock.calls).toEqual([[true]]);
  });

  it('are no reason to tick "Выбрать все" while no row can be selected', () => {
    render(list({ ...selecting, canSelectItem: () => false }));
    expect(ticked()[0]).toBe(false);
  });

  it('stay with their records when the data changes, and are lost with a record that disappears', () => {
    const { rerender } = render(list({ ...selecting, fields: undefined }));
    press('Выбрать все');
    rerender(list({ ...selecting, fields: undefined, data: [] }));
    const withNewLoan = [{ id: 'x', name: 'Дон', amount: 5 }, { ...loans[2]! }];
    rerender(list({ ...selecting, fields: undefined, data: withNewLoan }));
    expect(ticked()).toEqual([false, false, true]);
    rerender(list({ ...selecting, fields: undefined, data: loans }));
    expect(ticked()).toEqual([false, false, false, true]);
    // Positions that the screen itself has selected don't follow the records.
    const selectedByScreen = { ...selecting, fields: undefined, selectedDataIds: [0] };
    for (const data of [loans, loans.toReversed()]) {
      rerender(list({ ...selectedByScreen, data }));
      expect(ticked()).toEqual([false, true, false, false]);
    }
  });

  it('go to all rows merged into a card, which is half ticked once a further page adds a row to it', () => {
    const merging = { ...selecting, fields: undefined, mergeBy: () => 'loan' };
    const { rerender } = render(list({ ...merging, data: [loans[1]!, loans[0]!] }));
    fireEvent.press(boxes()[1]!);
    expect(ticked()).toEqual([true, true]);
    rerender(list({ ...merging, data: [loans[1]!, loans[0]!, loans[2]!] }));
    expect(ticked()).toEqual([false, 'mixed']);
    fireEvent.press(boxes()[1]!);
    expect(ticked()).toEqual([true, true]);
  });

  it('count each press, also if two come before the next drawing', () => {
    const onCardSelected = jest.fn();
    render(list({ ...selecting, fields: undefined, onCardSelected }));
    const [, first, , last] = boxes();
    act(() => [first, last, first].forEach((box) => fireEvent.press(box!)));
    expect(ticked()).toEqual([false, false, false, true]);
    expect(onCardSelected.mock.calls.map(([isChecked]) => isChecked)).toEqual([true, true, false]);
  });

  it('replace each other in a list where only one row may be selected', () => {
    const onCardSelected = jest.fn();
    render(list({ selectionMode: 'one', onCardSelected }));
    fireEvent.press(boxes()[0]!);
    fireEvent.press(boxes()[1]!);
    expect(ticked()).toEqual([false, true, false]);
    expect(onCardSelected.mock.calls.map(([, { name }]) => name)).toEqual(['Урал', 'Нева']);
  });
});

it('keeps a loan open when a new one appears above it, and redraws only two cards to open another', () => {
  const { rerender } = render(list({ keyExtractor, expandComponent: Details }));
  press(/^Нева/);
  expect(screen.getByText('Подробно: Нева')).toBeOnTheScreen();
  const more = [{ id: 'x', name: 'Дон', amount: 9 }, ...loans];
  rerender(list({ keyExtractor, expandComponent: Details, data: more }));
  expect(screen.getByText('Подробно: Нева')).toBeOnTheScreen();

  drawn.length = 0;
  press(/^Волга/);
  expect(drawn.toSorted()).toEqual(['Волга', 'Нева']);
  rerender(list({ keyExtractor, expandComponent: Details, data: loans.slice(1) }));
  expect(screen.queryByText(/Подробно/)).not.toBeOnTheScreen();
});

it('merges rows into a card that opens to show them, and adds the rows of a further page to it', () => {
  const onCardClicked = jest.fn();
  const merging = { fields: undefined, keyExtractor, mergeBy: () => 'loan', onCardClicked };
  const { rerender } = render(list({ ...merging, data: loans.slice(0, 2) }));
  expect(shown()).toEqual(['Волга 4']);
  rerender(list({ ...merging, data: loans }));
  expect(shown()).toEqual(['Волга 6']);
  press('Волга 6 ');
  expect(shown()).toEqual(['Волга 6 открыт', 'Волга 1', 'Урал 3', 'Нева 2']);
  press('Урал 3 ');
  expect(onCardClicked).toHaveBeenCalledWith(expect.objectContaining({ id: 'b' }));

  // A new row that joins the card at the front leaves it open and in its place, and one press closes it.
  mounted.mockClear();
  rerender(list({ ...merging, data: [{ id: 'x', name: 'Дон', amount: 9 }, ...loans] }));
  expect(shown()).toEqual(['Дон 15 открыт', 'Дон 9', 'Волга 1', 'Урал 3', 'Нева 2']);
  expect(mounted).toHaveBeenCalledTimes(1);
  press('Дон 15 открыт');
  expect(shown()).toEqual(['Дон 15']);
  const card = screen.getByText('Дон 15 ');
  act(() => [card, card].forEach((tapped) => fireEvent.press(tapped)));
  expect(shown()).toEqual(['Дон 15']);
});

it('asks for a page again when the investor sees rows from before a reload', () => {
  const onEndReached = jest.fn();
  render(list({ remoteSource: true, freshCount: 2, onEndReached }));
  const callsAfterSeeing = (...rows: number[]) => {
    const viewableItems = rows.map((dataIndex) => ({ item: { dataIndex } }));
    fireEvent(screen.UNSAFE_getByType(FlatList), 'viewableItemsChanged', { viewableItems });
    return onEndReached.mock.calls.length;
  };
  expect([callsAfterSeeing(0, 1), callsAfterSeeing(1, 2), callsAfterSeeing(2)]).toEqual([0, 1, 1]);
});

it('opens an area as high as its details and follows their height, unless that is too small to be real', () => {
  render(list({ expandComponent: Details }));
  press(/^Урал/);
  const [content, area] = viewsAround(screen.getByText(/Подробно/));
  const heights = [10, 200, 320, 60, 5].map((height) => {
    fireEvent(content!, 'layout', { nativeEvent: { layout: { height } } });
    act(() => jest.advanceTimersByTime(200));
    return StyleSheet.flatten(area!.props.style as ViewStyle).height;
  });
  expect(heights).toEqual([0, 200, 320, 60, 60]);
});

it('has one spinner while the first rows are loading', () => {
  render(list({ data: undefined, loading: true, isFetchingExtra: false, onRefresh: jest.fn() }));
  expect(screen.getAllByLabelText('Загрузка')).toHaveLength(1);
  expect(screen.UNSAFE_getByType(RefreshControl).props.refreshing).toBe(false);
});

it('with a limit is a preview of so many cards, without search and header', () => {
  const preview = { limit: 2, enableSearch: true, enableSort: true, header: <Text>Портфель</Text> };
  const { rerender } = render(list(preview));
  expect(shown()).toEqual(['Урал 3', 'Нева 2']);
  expect([screen.queryByLabelText('Поиск'), screen.queryByText('Портфель')]).toEqual([null, null]);

  const isLoading = (props: Partial<CardsListProps<Loan>>) => {
    rerender(list({ ...preview, data: null, ...props }));
    return screen.queryByLabelText('Загрузка') !== null && !screen.queryByText('Нет данных');
  };
  expect([isLoading({}), isLoading({ loading: true })]).toEqual([false, true]);
  expect(isLoading({ loading: true, refreshing: true })).toBe(false);
});
