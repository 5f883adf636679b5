import type { UnknownAction } from 'redux';

import { requestsHandlerV2 } from '#/state/exchange';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { accountHandler } from '../account';
import { clearGlobalFetchStates } from '../framework';

import {
  getPreviewedSale,
  isSaleKnown,
  portfolioContractsBatchSellHandler,
  portfolioContractsBatchSellPreviewHandler,
  portfolioContractsHandler,
  portfolioSellChangePrice,
  portfolioSellCheck,
  portfolioSellCheckAll,
  portfolioSellStateHandler,
  portfolioSwitchSellMode,
  renewSalePreview,
} from './';

const platform = useSandbox();
useLog();

const SALE = '/invest/api/exchange/loans/sell';
const RATING = { field: 'rating', values: ['A'] };
const STATUS = { field: 'status', values: ['active', 'closed'] };
const SELLABLE = { field: 'allow_sell', values: ['true'] };

const paths = (method: string) =>
  platform.current.requests
    .filter((request) => request.method === method)
    .map(({ path }) => path.replace('/invest/api/', ''));

async function beginSale() {
  const app = await startStore({});
  const { store, until } = app;
  store.dispatch(portfolioSwitchSellMode({ mode: 'sell' }));
  await until((state) => portfolioContractsHandler.totalSelector(state));
  const preview = async () => {
    store.dispatch(renewSalePreview());
    await until((state) => !portfolioContractsBatchSellPreviewHandler.isFetching(state));
    return portfolioContractsBatchSellPreviewHandler.selector(store.getState());
  };
  const selling = () => portfolioSellStateHandler.selector(store.getState());
  const filter = () => portfolioContractsHandler.configSelector(store.getState()).filter;
  return { ...app, preview, selling, filter };
}

it.each([
  ['a price next to that of all others is the same', [[7, 1.0001]], []],
  ['one a bit further away is not', [[7, 1.0002]], [[7, 1.0002]]],
  [
    'a changed price moves to the end',
    [
      [7, 1.1],
      [8, 1.2],
      [7, 1.3],
    ],
    [
      [8, 1.2],
      [7, 1.3],
    ],
  ],
  [
    'the common price ends one of its own',
    [
      [7, 1.1],
      [8, 1.2],
      [7, 1],
    ],
    [[8, 1.2]],
  ],
  [
    'a new common price leaves the others alone',
    [
      [7, 0.9],
      [0, 0.9],
    ],
    [[7, 0.9]],
  ],
  ['steps add up exactly', [[7, 1.001 + 0.001]], [[7, 1.002]]],
])('%s', async (_, changes, expected) => {
  const { store } = await startStore({});
  for (const [loan_id = 0, price = 0] of changes) {
    store.dispatch(portfolioSellChangePrice({ loan_id, price }));
  }
  const { config } = portfolioSellStateHandler.selector(store.getState());
  expect(config.map(({ loan_id, price }) => [loan_id, price])).toEqual(expected);
});

it('sell mode replaces the filter by status, and gives it back even if it was switched on twice', async () => {
  const { store, until, selling, filter } = await beginSale();
  store.dispatch(portfolioSwitchSellMode({ mode: 'view' }));
  store.dispatch(portfolioContractsHandler.updateConfig({ filter: [STATUS, RATING] }));
  store.dispatch(portfolioSwitchSellMode({ mode: 'sell' }));
  store.dispatch(portfolioSwitchSellMode({ mode: 'sell' }));
  expect(filter()).toEqual([RATING, SELLABLE]);
  store.dispatch(portfolioSellCheckAll());
  store.dispatch(portfolioSwitchSellMode({ mode: 'view' }));
  expect(filter()).toEqual([STATUS, RATING]);
  expect(selling()).toMatchObject({ viewMode: 'view', inverse: false });
  await until((state) => !portfolioContractsHandler.isFetching(state));
});

it('a sale is about what its preview was about, whatever has changed since', async () => {
  const { store, until, preview, selling } = await beginSale();
  const [first, second, third] = portfolioContractsHandler.selector(store.getState());
  store.dispatch(portfolioSellCheckAll());
  store.dispatch(portfolioSellCheck({ deletedItems: [first!, second!] }));
  store.dispatch(portfolioSellCheck({ addedItems: [first!] }));
  expect(selling()).toMatchObject({ inverse: true, selected_loan_ids: [second!.loan_id] });
  const { loans_count } = (await preview())!;
  expect(loans_count).toBe(portfolioContractsHandler.totalSelector(store.getState())! - 1);

  store.dispatch(portfolioSellCheck({ deletedItems: [third!] }));
  store.dispatch(portfolioContractsHandler.updateConfig({ search: 'урал' }));
  store.dispatch(portfolioContractsBatchSellHandler.submit({}));
  await until((state) => portfolioSellStateHandler.selector(state).viewMode === 'view');
  const [asked, sold] = platform.current.requests.filter(({ path }) => path.startsWith(SALE));
  expect([sold?.body, sold?.query]).toEqual([asked?.body, asked?.query]);

  // The screen may still be there, sliding away.
  store.dispatch(portfolioContractsBatchSellHandler.submit({}));
  await eventually(() => !portfolioContractsBatchSellHandler.formSubmitting(store.getState()));
  expect(paths('POST')).toHaveLength(2);
});

describe('who has left a sale before its end finds the sold loans no longer chosen', () => {
  const rowsOf = (ids: number[]) => ids.map((loan_id) => ({ loan_id }));
  const tick = (...ids: number[]) => portfolioSellCheck({ addedItems: rowsOf(ids) });
  const untick = (...ids: number[]) => portfolioSellCheck({ deletedItems: rowsOf(ids) });
  const price = (loan_id: number) => portfolioSellChangePrice({ loan_id, price: 1.1 });
  const search = (text: string) => portfolioContractsHandler.updateConfig({ search: text });
  const all = portfolioSellCheckAll();

  /** What is sold, what the investor does until the answer comes, and what is chosen then. */
  it.each<[string, UnknownAction[], UnknownAction[], object]>([
    ['two loans', [tick(1, 2)], [], { viewMode: 'view' }],
    ['all loans', [all], [], { viewMode: 'view' }],
    [
      'two loans, and then a third one',
      [tick(1, 2), price(1)],
      [tick(3), price(2), price(3)],
      { selected_loan_ids: [3], config: [{ loan_id: 3, price: 1.1 }] },
    ],
    [
      'all loans but two, and then one of these',
      [all, untick(1, 2), price(2)],
      [tick(2), price(3)],
      { selected_loan_ids: [2], inverse: false, config: [{ loan_id: 2, price: 1.1 }] },
    ],
    ['one loan, and then all others', [tick(1)], [all], { selected_loan_ids: [1], inverse: true }],
    [
      'all that one search finds, and then all that another one finds',
      [search('строй'), all],
      [search('урал'), all],
      { selected_loan_ids: [], inverse: true },
    ],
    ['one loan, and then nothing yet', [tick(1)], [untick(1)], { selected_loan_ids: [] }],
  ])('%s', async (_, sold, since, left) => {
    const { store, until, preview, selling } = await beginSale();
    const body = { status: 'OK', data: { loans_count: 2 } };
    platform.current.interfere(`POST ${SALE}/preview`, { body });
    let release = () => {};
    const hold = new Promise<void>((resolve) => (release = resolve));
    platform.current.interfere(`POST ${SALE}`, { hold, body });
    sold.forEach(store.dispatch);
    await preview();
    store.dispatch(portfolioContractsBatchSellHandler.submit({}));
    store.dispatch(portfolioContractsBatchSellHandler.formReset());
    since.forEach(store.dispatch);
    release();
    await until((state) => !portfolioContractsBatchSellHandler.formSubmitting(state));
    expect(selling()).toMatchObject({ viewMode: 'sell', ...left });
  });
});

it('figures disappear before new ones are loaded, and a late answer to the old request is dropped', async () => {
  const { store, preview } = await beginSale();
  store.dispatch(portfolioSellCheckAll());
  await preview();
  platform.current.interfere(`POST ${SALE}/preview`, { delay: 80, times: 1 });
  store.dispatch(renewSalePreview());
  expect(portfolioContractsBatchSellPreviewHandler.selector(store.getState())).toBeNull();
  await eventually(() => paths('POST').length === 2);
  platform.current.interfere(`POST ${SALE}/preview`, { status: 500 });
  expect(await preview()).toBeNull();
  await answered(platform.current.requests.filter(({ method }) => method === 'POST')[1]);
  expect(getPreviewedSale(store.getState())).toBeUndefined();
});

it('nothing can be sold while the list has lost its search and filters', async () => {
  const { store, preview } = await beginSale();
  store.dispatch(portfolioSellCheckAll());
  store.dispatch(clearGlobalFetchStates());
  expect(isSaleKnown(store.getState())).toBe(false);
  expect(await preview()).toBeNull();
  expect(paths('POST')).toEqual([]);
});

it.each([
  ['a success', {}, 'view'],
  ['a refusal', { body: { status: 'error', error: 'Нельзя' } }, 'sell'],
  ['a lost answer', { lose: 'answer' }, 'sell'],
] as const)('after %s, nothing can be sold by old figures', async (_, how, viewMode) => {
  const { store, preview, until, selling } = await beginSale();
  store.dispatch(requestsHandlerV2.fetch());
  await until(requestsHandlerV2.ready);
  store.dispatch(portfolioSellCheckAll());
  expect((await preview())?.loans_count).toBeGreaterThan(0);
  platform.current.requests.length = 0;
  platform.current.interfere(`POST ${SALE}`, { ...how, times: 1 });
  store.dispatch(portfolioContractsBatchSellHandler.submit({}));
  await until((state) => portfolioContractsHandler.ready(state) && accountHandler.ready(state));
  expect(paths('GET').toSorted()).toEqual(['account/details', 'portfolio/loans']);
  expect(getPreviewedSale(store.getState())).toBeUndefined();
  // The next screen with the offers of all investors loads them again.
  expect(requestsHandlerV2.ready(store.getState())).toBe(false);
  // The choice is kept, so that the investor can try again.
  expect(selling()).toMatchObject({ viewMode, inverse: viewMode === 'sell' });
  store.dispatch(portfolioContractsBatchSellHandler.submit({}));
  await until((state) => !portfolioContractsBatchSellHandler.formSubmitting(state));
  expect(paths('POST')).toEqual([SALE.replace('/invest/api/', '')]);
});
