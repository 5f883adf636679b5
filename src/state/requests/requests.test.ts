import type { UnknownAction } from 'redux';

import { registerTokenProvider } from '#/api/client/token';
import { hurryPauses } from '#test/clock';
import { startStore, useLog, useSandbox } from '#test/testStore';

import { accountHandler } from '../account';
import {
  clearGlobalFetchStates,
  getToasts,
  UNEXPECTED_FAILURE,
  type StoreState,
} from '../framework';
import { messageAt, POSSIBLY_DONE } from '../framework/form/messages';
import { selectForm } from '../framework/form/selectors';

import {
  allLoanRequestsHandler,
  cancelRequestHandler,
  getCancelledRows,
  investHandler,
  investLimitLeftModalHandler,
  loanRequestDetailsHandler,
  reqAnalyticsHandler,
  reqDetailsHandler,
  reqEventsHandler,
  reqInfoHandler,
  reqLimitsOverviewHandler,
  reqLoansHandler,
  requestsStatsHandler,
  reservedHandler,
  waitingLoanRequestsHandler,
} from './';

const platform = useSandbox();
useLog();

const signIn = (id: number) => {
  const { access } = platform.current.world.signIn(id);
  registerTokenProvider(async () => access);
};

const idOf = (index: number) => platform.current.world.loanRequests[index]!.loan.loan_id;

const sent = () =>
  platform.current.requests
    .filter(({ method }) => method === 'POST')
    .map(({ path, body }) => [path, body]);

type Handler = {
  fetch(id: number): UnknownAction;
  selector(state: StoreState): unknown;
};

const ROWS = [{ id: 7 }];
const RECORD = { amount: 5 };
const ANALYTICS = {
  revenue: [],
  loans: [],
  egrul: [],
  arbitration_cases: [],
  public_links: [],
  gov_contracts: {},
  enforcement: [],
};

it.each<[string, Handler, object, unknown]>([
  ['stats', requestsStatsHandler as never, { data: RECORD }, RECORD],
  ['me', reservedHandler as never, { requests: ROWS }, ROWS],
  ['waiting', waitingLoanRequestsHandler as never, { requests: ROWS }, ROWS],
  ['all', allLoanRequestsHandler as never, { requests: ROWS }, ROWS],
  ['7/status', loanRequestDetailsHandler, { data: RECORD }, { 7: RECORD }],
  ['7/info', reqInfoHandler, { data: RECORD }, { 7: RECORD }],
  ['7/details', reqDetailsHandler, { data: RECORD }, { 7: RECORD }],
  ['7/analytics', reqAnalyticsHandler, { data: ANALYTICS }, { 7: ANALYTICS }],
  ['7/loans', reqLoansHandler, { loans: ROWS }, { 7: ROWS }],
  ['7/events', reqEventsHandler, { events: ROWS }, { 7: ROWS }],
  ['7/limits', reqLimitsOverviewHandler, { data: RECORD }, { 7: RECORD }],
])('what the platform answers to "%s" is kept', async (path, handler, answer, kept) => {
  platform.current.interfere(`GET /invest/api/requests/${path}`, {
    body: { status: 'OK', ...answer },
  });
  const { store, until } = await startStore({});
  const isCollection = path.startsWith('7');
  store.dispatch(isCollection ? handler.fetch(7) : (handler.fetch as () => UnknownAction)());
  await until((state) => JSON.stringify(handler.selector(state)).length > 4);
  expect(handler.selector(store.getState())).toEqual(kept);
});

const POSITIVE = 'Введите положительное значение';
const WRONG = 'Некорректное значение';
const MISSING = 'Заполните поле';
const NO_MONEY = 'Недостаточно средств на вашем балансе';
const UNEVEN = 'Сумма инвестирования должна быть кратна 100';

// This investor has 5,250 roubles.
it.each([
  { amount: 5200, agree: undefined, messages: [undefined, MISSING] },
  { amount: 5200, agree: true, messages: [undefined, undefined] },
  { amount: undefined, agree: true, messages: [MISSING, undefined] },
  { amount: 5200, agree: false, messages: [undefined, 'Поставьте галочку'] },
  { amount: 5300, agree: true, messages: [NO_MONEY, undefined] },
  { amount: 5350, agree: true, messages: [UNEVEN, undefined] },
  { amount: 0, agree: true, messages: [POSITIVE, undefined] },
  { amount: '150.5', agree: true, messages: [UNEVEN, undefined] },
  { amount: '150,5', agree: true, messages: [WRONG, undefined] },
  { amount: 'сто', agree: true, messages: [WRONG, undefined] },
])('the amount $amount with the consent $agree', async ({ amount, agree, messages }) => {
  signIn(2042);
  const { store, until } = await startStore({});
  store.dispatch(accountHandler.fetch());
  await until(accountHandler.ready);
  store.dispatch(investHandler.formChange({ amount, agree }));
  const found = selectForm(store.getState(), investHandler.formName)?.messages ?? {};
  expect(['amount', 'agree'].map((field) => messageAt(found, field))).toEqual(messages);
});

it('all the free money can be invested, though binary fractions make it a little less', async () => {
  signIn(2042);
  Object.assign(platform.current.world.accounts[1].money, { free: 128.01, safe: 28.01 });
  const { store, until } = await startStore({});
  store.dispatch(accountHandler.fetch());
  await until(accountHandler.ready);
  store.dispatch(investHandler.formChange({ amount: 100, agree: true }));
  expect(selectForm(store.getState(), investHandler.formName)?.messages).toEqual({});
});

it('nothing is sent at the yearly limit: a window explains it, and the form keeps its values', async () => {
  signIn(6060);
  const { store, until } = await startStore({});
  const values = { amount: 1000, agree: true };
  store.dispatch(investHandler.formChange(values));
  store.dispatch(investHandler.submit({ id: idOf(0), values }));
  await until(investLimitLeftModalHandler.isOpen);
  await until((state) => !investHandler.formSubmitting(state));
  const state = store.getState();
  expect([sent(), investHandler.formError(state), investHandler.formValues(state)]).toEqual([
    [],
    null,
    values,
  ]);
});

it.each([
  ['is being loaded again', true],
  ['was never loaded', false],
])('an investment is sent though the account %s, and does not come', async (_, isKnown) => {
  const { store, until, countOf } = await startStore({});
  if (isKnown) {
    store.dispatch(accountHandler.fetch());
    await until(accountHandler.ready);
    store.dispatch(clearGlobalFetchStates());
  }
  platform.current.interfere('GET /invest/api/account/details', { status: 500 });
  const values = { amount: 1000, agree: true };
  store.dispatch(investHandler.submit({ id: idOf(0), values }));
  await until(() => countOf(investHandler.SUCCESS) === 1);
  expect(sent()).toEqual([[`/invest/api/requests/${idOf(0)}/invest`, values]]);
});

it('a cancelled reserve counts as such until the lists have come again, also that of all loans', async () => {
  const { store, until } = await startStore({});
  const id = idOf(0);
  /** What the list of all loans shows of this one, even while it is loaded again. */
  const find = (state: StoreState) =>
    allLoanRequestsHandler
      .selector(allLoanRequestsHandler.showLast(state))
      .find((request) => request.id === id);
  store.dispatch(allLoanRequestsHandler.fetch());
  await until(find);
  const row = find(store.getState())!;

  store.dispatch(cancelRequestHandler.submit({ id }));
  await until((state) => accountHandler.ready(state));
  expect(find(store.getState())).toBe(row);
  expect(getCancelledRows(store.getState())).toContain(row);
  store.dispatch(allLoanRequestsHandler.fetch());
  await until((state) => find(state)?.investing_amount === 0);
  expect(getCancelledRows(store.getState())).not.toContain(find(store.getState()));
  expect(sent()).toEqual([[`/invest/api/requests/${id}/cancel`, {}]]);
});

it.each([
  ['a refusal', {}, 'Резерв нельзя отменить: заем будет выдан сегодня'],
  ['a lost answer', { lose: 'answer' } as const, `${UNEXPECTED_FAILURE}\n${POSSIBLY_DONE}`],
  ['an error without a text', { status: 404 }, UNEXPECTED_FAILURE],
])('after %s, a toast says that a reserve may not be cancelled', async (_, how, text) => {
  platform.current.interfere('POST /invest/api/requests/{id}/cancel', { ...how, times: 1 });
  const { store, until } = await startStore({});
  store.dispatch(cancelRequestHandler.submit({ id: idOf(1) }));
  // The toast about a lost connection, if there is one, closes with this answer.
  await until(accountHandler.ready);
  expect(getToasts(store.getState()).map(({ title }) => title)).toEqual([text]);
});

it('a reserve is not taken for cancelled because the platform sends no details of it', async () => {
  platform.current.interfere('POST /invest/api/requests/{id}/cancel', { lose: 'request' });
  platform.current.interfere('GET /invest/api/requests/{id}/status', {
    body: { status: 'OK', data: null },
  });
  const { store, until } = await startStore({});
  hurryPauses();
  store.dispatch(cancelRequestHandler.submit({ id: idOf(0) }));
  await until(cancelRequestHandler.formSettling);
  await until((state) => !cancelRequestHandler.formSettling(state));
  expect(cancelRequestHandler.formError(store.getState())).toContain(POSSIBLY_DONE);
});
