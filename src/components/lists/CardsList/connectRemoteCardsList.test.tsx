import { act, fireEvent, screen } from '@testing-library/react-native';
import { useEffect, type ReactNode } from 'react';
import { FlatList, RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { apiGetRequest, type ApiResponse } from '#/api/client/request';
import { registerSessionCounter } from '#/api/client/session';
import { Text } from '#/components/text/Text/Text';
import { assembleDuck, clearGlobalFetchStates, listApiHandler } from '#/state/framework';
import { renderScreen } from '#test/renderScreen';
import { eventually, useLog, useSandbox } from '#test/testStore';

import { CardsList } from './CardsList';
import { connectRemoteCardsList } from './connectRemoteCardsList';

type Loan = { id: number; company: string; status: string };

const FAILURE = 'Не удалось загрузить данные';
const ROUTE = 'GET /invest/api/portfolio/loans';

const loans = listApiHandler(
  'tested',
  'loans',
  ({ resolveUrl }) =>
    apiGetRequest<ApiResponse<Loan[]> & { total: number }>(resolveUrl('/portfolio/loans')),
  { keyOf: ({ id }) => id },
);
const duck = assembleDuck('tested', [loans]);

const Loans = connectRemoteCardsList(CardsList, loans);
const fields = [{ name: 'date', sort: true }];
const Card = ({ status }: Loan) => <Text testID="card">{status}</Text>;
const Details = ({ company }: Loan) => <Text>{company}</Text>;

const platform = useSandbox();
useLog();

const asked = () => platform.current.requests.map(({ query }) => query);
const reachEnd = () => fireEvent(screen.UNSAFE_getByType(FlatList), 'endReached');
const pull = () => fireEvent(screen.UNSAFE_getByType(RefreshControl), 'refresh');
const isRefreshing = () => screen.UNSAFE_getByType(RefreshControl).props.refreshing;
const search = (text: string) => fireEvent.changeText(screen.getByLabelText('Поиск'), text);

async function open(
  props: {
    header?: ReactNode;
    mergeBy?: () => string;
    onRefresh?: () => void;
    selectionMode?: 'multiple';
    expandComponent?: typeof Details;
  } = {},
) {
  const app = await renderScreen(
    duck,
    <Loans {...{ fields, ...props }} cardComponent={Card} enableSearch />,
  );
  const state = () => app.store.getState();
  const settled = () =>
    act(() => eventually(() => !loans.isFetching(state()) && !loans.isFetchingExtra(state())));
  await settled();
  return { ...app, settled, rows: () => loans.selector(state()) };
}

it('requests the first page once, sorted as the list says, and mounts its header only once', async () => {
  const onHeaderMount = jest.fn();
  const Header = () => {
    useEffect(onHeaderMount, []);
    return null;
  };
  await open({ header: <Header /> });
  expect(onHeaderMount).toHaveBeenCalledTimes(1);
  expect(asked()).toEqual([
    { limit: '20', offset: '0', sort_field: 'date', sort_dir: 'desc', filter: '[]' },
  ]);
});

it('a card or details that can\'t be drawn leave the rest of the list, and "Повторить" loads it again', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const data = [
    { id: 1, company: 'Волга', status: {} },
    { id: 2, company: {}, status: 'дефолт' },
  ];
  platform.current.interfere(ROUTE, { body: { status: 'OK', data }, times: 1 });
  const { settled, rows } = await open({ expandComponent: Details });
  fireEvent.press(screen.getByText('дефолт'));
  expect(screen.getAllByText(FAILURE)).toHaveLength(2);
  expect(screen.getByText('дефолт')).toBeOnTheScreen();

  fireEvent.press(screen.getAllByText('Повторить')[0]!);
  await settled();
  expect(rows().length).toBeGreaterThan(2);
  expect(screen.queryByText(FAILURE)).toBeNull();
});

it('keeps the same card open when a reload brings a new one', async () => {
  const { rows, settled } = await open({ expandComponent: Details });
  const [first] = rows();
  fireEvent.press(screen.getAllByTestId('card')[0]!);
  const data = [{ ...first, id: 1, company: 'Новая' }, ...rows()];
  platform.current.interfere('GET /invest/api/portfolio/loans', {
    body: { status: 'OK', data, total: data.length },
  });
  pull();
  await settled();
  expect(rows()[0]?.company).toBe('Новая');
  expect(screen.queryByText('Новая')).toBeNull();
  screen.getByText(first!.company);
});

it('after a global reset repeats its search and filter, and shows the old rows until the answer comes', async () => {
  const { dispatch, settled } = await open();
  const filter = [{ field: 'status', values: ['active'] }];
  dispatch(loans.updateConfig({ filter }));
  search('о');
  await settled();
  const before = asked().length;
  const shown = screen.getAllByTestId('card').length;

  dispatch(clearGlobalFetchStates());
  expect(screen.getAllByTestId('card').length).toBe(shown);
  await settled();
  expect(asked().slice(before)).toEqual([
    expect.objectContaining({ search: 'о', filter: JSON.stringify(filter), sort_field: 'date' }),
  ]);
});

it('drops the search and filter of one investor when another one signs in', async () => {
  let session = 1;
  registerSessionCounter(() => session);
  const { dispatch, settled } = await open();
  dispatch(loans.updateConfig({ filter: [{ field: 'status', values: ['active'] }] }));
  search('о');
  await settled();
  session = 2;
  dispatch(clearGlobalFetchStates());
  await settled();
  expect(asked().at(-1)).toEqual(asked()[0]);
  expect(screen.getByLabelText('Поиск').props.value).toBe('');
});

it('replaces the old rows by an error when a new search fails, and "Выбрать все" ticks none of them', async () => {
  const { store, settled } = await open({ selectionMode: 'multiple' });
  const count = () => screen.queryAllByTestId('card').length;
  const before = count();
  platform.current.interfere(ROUTE, { status: 500 });
  search('о');
  expect(count()).toBe(before);
  await settled();
  fireEvent.press(screen.getByText('Выбрать все'));
  reachEnd();
  await settled();
  expect([count(), loans.totalSelector(store.getState())]).toEqual([0, undefined]);
  expect(screen.getByText(FAILURE)).toBeOnTheScreen();
  expect(asked()).toHaveLength(2);

  search('');
  await settled();
  expect(count()).toBe(before);
  const isTicked = ({ props }: ReactTestInstance) => props.accessibilityState?.checked === true;
  expect(screen.getAllByRole('checkbox').filter(isTicked).length).toBe(0);
});

it('shows the refresh spinner after a pull until the request ends, even if it fails', async () => {
  const onRefresh = jest.fn();
  const { settled } = await open({ onRefresh });
  platform.current.interfere(ROUTE, { status: 500 });
  pull();
  expect(isRefreshing()).toBe(true);
  expect(onRefresh).toHaveBeenCalledTimes(1);
  await settled();
  expect(isRefreshing()).toBe(false);
});

it('asks for a page that fails once at each arrival, and when the investor says so', async () => {
  const { settled, rows } = await open();
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.UNSAFE_getByType(FlatList), {
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 300, height: 2000 },
        layoutMeasurement: { width: 300, height: 500 },
      },
    });
  const undo = platform.current.interfere(ROUTE, { status: 500 });
  // FlatList reports the end once more when the message appears below the rows.
  for (const place of [1500, 1480, 0, 1500]) {
    scrollTo(place);
    if (place > 0) {
      reachEnd();
    }
    await settled();
  }
  expect(asked().map(({ offset }) => offset)).toEqual(['0', '20', '20']);

  undo();
  fireEvent.press(screen.getByText('Повторить'));
  await settled();
  expect(rows()).toHaveLength(40);
  expect(screen.queryByText(FAILURE)).not.toBeOnTheScreen();
});

it('loads on by itself while the new rows merge into the card shown', async () => {
  const { store, rows } = await open({ mergeBy: () => 'one' });
  reachEnd();
  await act(() => eventually(() => loans.isCompleted(store.getState()) === true));
  expect(rows()).toHaveLength(platform.current.world.accounts[0].contracts.length);
});
