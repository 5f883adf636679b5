import type { OrderSide } from '#/api/marketExchange';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { accountHandler } from '../account';
import { messageAt } from '../framework/form/messages';
import { selectForm } from '../framework/form/selectors';
import { portfolioAnalyticsHandler } from '../portfolio';

import {
  cancelExchangeRequestHandler,
  exchangeLoanBuyHandler,
  exchangeLoanBuyPreviewHandler,
  exchangeLoanModalHandler,
  exchangeLoanModalState,
  exchangeLoanPricesChartContextHandler,
  exchangeLoanPricesChartHandler,
  exchangeLoanSellHandler,
  exchangeLoanSellPreviewHandler,
  exchangeMyRequestsCancelModalFormHandler,
  exchangeMyRequestsCheck,
  exchangeMyRequestsCheckAll,
  exchangeMyRequestsStateHandler,
  exchangeMyRequestsSwitchMode,
  isOrderSent,
  myRequestsHandler,
  openExchangeLoanModal,
  requestsHandlerV2,
} from './';
import { describeOutcome } from './orderOutcome';

const platform = useSandbox();
useLog();

const LOAN = 30_005;
const loan = { loan_id: LOAN, loan_isin: 'RU000A100148', company: 'ООО «КамаСтрой»' };
const API = '/invest/api/exchange/loans';

/** What was sent so far: the requests of a method, without the beginning of their paths. */
const sent = (method: string) =>
  platform.current.requests.filter((request) => request.method === method);
const posted = () =>
  sent('POST').map(({ path, body }) => [path.replace(`${API}/${LOAN}/`, ''), body]);
const fetched = () => sent('GET').map(({ path }) => path.replace('/invest/api/', ''));

it.each([
  [
    'buy',
    [12, 0],
    'Все выставленные контракты займа RU000A100148 успешно приобретены на сумму 1 234,50 ₽.',
  ],
  [
    'sell',
    [0, 3],
    'Для 3 контрактов займа RU000A100148 создана лимитная заявка на продажу по цене 98,50%.',
  ],
  [
    'buy',
    [2, 1],
    '2 контракта займа RU000A100148 успешно приобретены на сумму 1 234,50 ₽, для 1 контракта была создана лимитная заявка на покупку по цене 98,50%.',
  ],
] as const)('the outcome of an order to %s: %j', (side, [available_count, left_count], text) => {
  const result = { amount: 1234.5, available_count, left_count };
  expect(describeOutcome({ side, loan, price: 0.985 }, result)).toBe(text);
});

const SMALL = 'Значение должно быть больше 10,0%';
const LARGE = 'Значение не должно быть больше 180,0%';
const NO_NUMBER = 'Необходимо ввести корректное число';

it.each([
  [1, 1, undefined, undefined],
  ['', 1, 'Заполните поле', undefined],
  [1, '', undefined, 'Заполните поле'],
  [0, 0.05, 'Значение должно быть больше 1', SMALL],
  ['-2', 1.81, 'Значение должно быть положительным', LARGE],
  ['1,5', 'сто', 'Введите целое значение', NO_NUMBER],
  // On its way to 98,5%, the price ends in a comma for a moment.
  [1, '0.98,', undefined, undefined],
  [1, '0.98,,', undefined, NO_NUMBER],
])('a count of %j at the price %j', async (count, price, countMessage, priceMessage) => {
  const { store } = await startStore({});
  store.dispatch(exchangeLoanBuyHandler.formChange({ count, max_price: price }));
  const found = selectForm(store.getState(), exchangeLoanBuyHandler.formName)?.messages ?? {};
  expect(['count', 'max_price'].map((field) => messageAt(found, field))).toEqual([
    countMessage,
    priceMessage,
  ]);
});

it.each([
  [0.0994, SMALL],
  [0.0996, undefined],
  [1.8004, undefined],
  [1.8006, LARGE],
])('a sale at %f is judged by the price that is shown and sent', async (min_price, message) => {
  const { store } = await startStore({});
  store.dispatch(exchangeLoanSellHandler.formChange({ count: 1, min_price }));
  const found = selectForm(store.getState(), exchangeLoanSellHandler.formName)?.messages ?? {};
  expect(messageAt(found, 'min_price')).toBe(message);
});

it('a sale is previewed at the price that its order sends', async () => {
  const { store, until } = await startStore({});
  store.dispatch(openExchangeLoanModal('sell', LOAN, 2, 1.0185));
  await until((state) => exchangeLoanSellPreviewHandler.selector(state)[LOAN]);
  store.dispatch(exchangeLoanSellHandler.submit({ loan, count: 2, min_price: 1.0185 }));
  await until((state) => !exchangeLoanModalHandler.isOpen(state));
  expect(posted()).toEqual([
    ['sell/preview', { count: 2, min_price: 1.019 }],
    ['sell', { count: 2, min_price: '1.019' }],
  ]);
});

it('quick changes ask for one preview, of the last values, and no older figures are left', async () => {
  const { store, until } = await startStore({});
  const previewOf = (state = store.getState()) =>
    exchangeLoanBuyPreviewHandler.selector(state)[LOAN];
  const change = (count: unknown) => store.dispatch(exchangeLoanBuyHandler.formChange({ count }));

  store.dispatch(openExchangeLoanModal('buy', LOAN, 1, 1.06));
  await until(previewOf);
  [2, 3, 4].forEach(change);
  expect(previewOf()).toBeUndefined();
  await until(previewOf);
  expect(posted()).toEqual([
    ['buy/preview', { count: 1, max_price: 1.06 }],
    ['buy/preview', { count: 4, max_price: 1.06 }],
  ]);

  // The answer for 5 contracts comes after the investor has begun to type something else.
  platform.current.interfere(`POST ${API}/${LOAN}/buy/preview`, { delay: 60, times: 1 });
  change(5);
  await eventually(() => posted().length === 3);
  change('');
  await answered(sent('POST').at(-1));
  expect(previewOf()).toBeUndefined();
});

const REFUSED = { body: { status: 'error', error: 'Нет денег' } };

it.each([
  ['a success closes the window', {}, false, /^$/],
  ['a refusal leaves it open', REFUSED, true, /^Нет денег$/],
  ['a lost answer leaves it open', { lose: 'answer' }, true, /^Непредвиденная ошибка/],
] as const)(
  '%s, and all that an order may change is loaded anew',
  async (_, how, isOpen, error) => {
    const { store, until } = await startStore({});
    const shown = [myRequestsHandler, requestsHandlerV2, portfolioAnalyticsHandler];
    shown.forEach(({ fetch: load }) => store.dispatch(load()));
    await until((state) => shown.every(({ ready }) => ready(state)));
    store.dispatch(openExchangeLoanModal('buy', LOAN, 3, 1.05));
    await until(accountHandler.ready);
    platform.current.requests.length = 0;
    platform.current.interfere(`POST ${API}/${LOAN}/buy`, how);
    store.dispatch(exchangeLoanBuyHandler.submit({ loan, count: 3, max_price: 1.05 }));
    await until((state) => !isOrderSent(state) && accountHandler.ready(state));
    await eventually(() => fetched().length === 2);
    // No screen is open, so only what tells of the order comes at once. The rest does when it is next shown.
    expect(fetched().toSorted()).toEqual(['account/details', `exchange/loans/${LOAN}/overview`]);
    expect(shown.map(({ ready }) => ready(store.getState()))).toEqual([false, false, false]);
    expect(exchangeLoanModalHandler.isOpen(store.getState())).toBe(isOpen);
    expect(exchangeLoanBuyHandler.formError(store.getState()) ?? '').toMatch(error);
  },
);

it('no other order can be begun while one is being sent', async () => {
  const { store, until } = await startStore({});
  const hold = new Promise<void>((resolve) => setTimeout(resolve, 100));
  platform.current.interfere(`POST ${API}/${LOAN}/buy`, { hold });
  store.dispatch(openExchangeLoanModal('buy', LOAN, 3, 1.05));
  store.dispatch(exchangeLoanBuyHandler.submit({ loan, count: 3, max_price: 1.05 }));
  await until(exchangeLoanBuyHandler.formSubmitting);
  store.dispatch(openExchangeLoanModal('sell', 30_008));
  expect(exchangeLoanModalState.selector(store.getState())).toMatchObject({ loan_id: LOAN });
  await until((state) => !exchangeLoanBuyHandler.formSubmitting(state));
  store.dispatch(openExchangeLoanModal('sell', 30_008, 0));
  expect(exchangeLoanModalState.selector(store.getState())).toMatchObject({ loan_id: 30_008 });
  expect(exchangeLoanSellHandler.formValues(store.getState())).toEqual({ min_price: 1 });
});

const place = async (side: OrderSide, body: object) => {
  const { access } = platform.current.world.signIn();
  await fetch(`${platform.current.address}${API}/${LOAN}/${side}`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${access}` },
    body: JSON.stringify(body),
  });
};

it('orders are cancelled one by one, or all that were chosen at once', async () => {
  await place('buy', { count: 2, max_price: 0.8 });
  await place('buy', { count: 1, max_price: 0.81 });
  const { store, until } = await startStore({});
  const getOrders = myRequestsHandler.selector;
  store.dispatch(myRequestsHandler.fetch());
  await until((state) => getOrders(state).length > 1);
  const [single, ...others] = getOrders(store.getState());

  platform.current.requests.length = 0;
  const { id } = single!;
  store.dispatch(cancelExchangeRequestHandler.submit({ id, type: 'buy', loan_id: LOAN }));
  await until((state) => getOrders(state).length === others.length);
  await eventually(() => fetched().length === 2);
  expect(fetched().toSorted()).toEqual(['account/details', 'exchange/requests/my']);

  const [kept] = others;
  store.dispatch(exchangeMyRequestsSwitchMode({ mode: 'select' }));
  store.dispatch(exchangeMyRequestsCheckAll());
  store.dispatch(exchangeMyRequestsCheck({ deletedItems: [kept!] }));
  store.dispatch(exchangeMyRequestsCancelModalFormHandler.submit({}));
  await until((state) => getOrders(state).length === 1);
  expect(getOrders(store.getState())[0]?.id).toBe(kept?.id);
  expect(exchangeMyRequestsStateHandler.selector(store.getState())).toEqual({
    viewMode: 'view',
    selected_ids: [],
    inverse: false,
  });
});

it('prices are kept with the period that they were loaded for', async () => {
  const { store, until } = await startStore({});
  const pricesOf = (id: number) => exchangeLoanPricesChartHandler.selector(store.getState())[id];
  store.dispatch(exchangeLoanPricesChartHandler.fetch(LOAN));
  await until(() => pricesOf(LOAN));
  store.dispatch(exchangeLoanPricesChartContextHandler.update({ size: 0 }));
  store.dispatch(exchangeLoanPricesChartHandler.fetch(30_008));
  await until(() => pricesOf(30_008));
  expect([pricesOf(LOAN)?.size, pricesOf(30_008)?.size]).toEqual([31, 0]);
  expect(sent('GET').map(({ query }) => query)).toEqual([{ size: '31' }, {}]);
});
