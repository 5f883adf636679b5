import { apiPostRequest, type ApiResponse } from '#/api/client/request';
import { hurry } from '#test/clock';
import { eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { resetAccount } from '../accountReset';
import { assembleDuck } from '../assembleDuck';
import { clearGlobalFetchStates } from '../globalFetchState';
import { simpleApiHandler } from '../simpleApiHandler';
import { ADD_TOAST, getToasts } from '../toasts';

import { simpleFormHandler } from './formHandlers';
import { openForm } from './formState';
import { POSSIBLY_DONE } from './messages';

const ROUTE = 'POST /invest/api/profile/email/edit';

const platform = useSandbox();
useLog();

type Answer = { status: string; data?: number };

/** The requests for the balance that wait for their answer, the oldest first. */
let waiting: ((answer: Answer) => void)[] = [];
let balanceFails = false;
const balance = simpleApiHandler('tested', 'balance', () => {
  const answer = new Promise<Answer>((resolve) => waiting.push(resolve));
  return balanceFails ? Promise.reject(new Error('There is no connection')) : answer;
});
const answerWith = (data: number) => waiting.shift()?.({ status: 'OK', data });

type Payment = { amount: number };

const outcomes: string[] = [];
const send = (values: Payment) => apiPostRequest<ApiResponse>('/profile/email/edit', values);
const payment = simpleFormHandler('tested', 'payment', send, {
  settledBy: [balance],
  wasDone: ({ amount }: Payment, state) => balance.selector(state) === 100 - amount,
  onSuccess: (_, { amount }) => void outcomes.push(`paid ${amount}`),
  hasErrorToast: true,
});
const password = simpleFormHandler('tested', 'password', send, { onSuccessUpdate: [balance] });

beforeEach(() => {
  waiting = [];
  balanceFails = false;
  outcomes.length = 0;
});

async function start() {
  platform.current.interfere(ROUTE, { body: { status: 'OK' } });
  const app = await startStore(assembleDuck('tested', [payment, password, balance]));
  const { store, until } = app;
  const pay = (amount: number) => store.dispatch(payment.submit({ amount }));
  const sent = () =>
    platform.current.requests
      .filter(({ method }) => method === 'POST')
      .map(({ body }) => (body as Payment).amount);
  return {
    ...app,
    pay,
    sent,
    isSettling: () => payment.formSettling(store.getState()),
    async losePayment() {
      platform.current.interfere(ROUTE, { lose: 'answer', times: 1 });
      pay(30);
      await until((state) => payment.formSettling(state));
    },
  };
}

it('after a lost answer, a form sends nothing until newer data have come, whoever loads them', async () => {
  const { store, until, pay, sent, losePayment, isSettling } = await start();
  store.dispatch(balance.fetch());
  await eventually(() => waiting.length === 1);
  answerWith(100);
  await until(balance.ready);
  store.dispatch(balance.fetchUpdate());
  await losePayment();
  // The second load, too, had begun before the payment was lost.
  answerWith(100);
  await settled();
  pay(30);
  // Neither does a global reset free the form, nor that the investor leaves it and comes back.
  store.dispatch(clearGlobalFetchStates());
  store.dispatch(openForm(payment.formName));
  pay(30);
  expect([isSettling(), payment.formError(store.getState())]).toEqual([true, POSSIBLY_DONE]);

  waiting = [];
  store.dispatch(balance.fetchUpdate());
  await eventually(() => waiting.length === 1);
  answerWith(100);
  await until(() => !isSettling());
  await until((state) => payment.formError(state) === undefined);
  expect(sent()).toEqual([30]);
  pay(40);
  await eventually(() => outcomes.length > 0);
  expect([sent(), outcomes]).toEqual([[30, 40], ['paid 40']]);
});

it('whoever goes on pressing when the data come pays nothing before they have stopped and pressed again', async () => {
  const { store, until, pay, sent, losePayment, isSettling } = await start();
  await losePayment();
  hurry(10);
  answerWith(100);
  await until(() => !isSettling());
  for (let press = 0; press < 3; press += 1) {
    pay(30);
    expect(isSettling()).toBe(true);
    await until(() => !isSettling());
  }
  expect(sent()).toEqual([30]);
  store.dispatch(openForm(payment.formName));
  await until((state) => payment.formError(state) === undefined);
  pay(30);
  await eventually(() => sent().length === 2);
});

it('a lost submit ends as a success if the data show that it was carried out', async () => {
  const { store, losePayment, sent } = await start();
  const countToasts = () => getToasts(store.getState()).length;
  await losePayment();
  expect(countToasts()).toBe(1);
  answerWith(70);
  await eventually(() => outcomes.length > 0);
  expect([sent(), outcomes, countToasts()]).toEqual([[30], ['paid 30'], 0]);
});

it('the next investor on the phone can pay at once, and hears nothing of the lost payment', async () => {
  const { store, pay, sent, losePayment } = await start();
  await losePayment();
  store.dispatch(resetAccount());
  pay(40);
  await eventually(() => outcomes.length > 0);
  // This is what a balance looks like after a payment of 30.
  waiting.forEach((answer) => answer({ status: 'OK', data: 70 }));
  await settled();
  expect([sent(), outcomes]).toEqual([[30, 40], ['paid 40']]);
});

it('once the app has given up, a press only asks for the data again', async () => {
  const { until, pay, sent, losePayment, isSettling } = await start();
  const slowDown = hurry(1000);
  await losePayment();
  await until(() => !isSettling());
  slowDown();
  const { length } = waiting;
  pay(30);
  pay(30);
  await eventually(() => waiting.length > length);
  expect([isSettling(), waiting.length]).toEqual([true, length + 1]);
  waiting.at(-1)?.({ status: 'OK', data: 100 });
  await until(() => !isSettling());
  expect(sent()).toEqual([30]);
});

it('what was sent stays in the store only for a form that has to find out what became of it', async () => {
  const { store, until, losePayment } = await start();
  await losePayment();
  expect(JSON.stringify(payment.internalSelector(store.getState()))).toContain('"amount":30');
  platform.current.interfere(ROUTE, { lose: 'answer', times: 1 });
  store.dispatch(password.submit({ amount: 4510 }));
  await until((state) => password.formError(state));
  await until((state) => !password.formSubmitting(state));
  expect(JSON.stringify(password.internalSelector(store.getState()))).not.toContain('4510');
});

it('loads that the app repeats by itself bring no further toasts, which would lie over the buttons', async () => {
  const { countOf, until, losePayment, isSettling } = await start();
  balanceFails = true;
  hurry(1000);
  await losePayment();
  await until(() => !isSettling());
  expect(waiting.length).toBeGreaterThan(3);
  // One is about the payment, and one about the first load.
  expect(countOf(ADD_TOAST)).toBe(2);
});
