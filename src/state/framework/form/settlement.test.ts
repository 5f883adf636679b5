import { apiPostRequest, type ApiResponse } from '#/api/client/request';
import { hurry } from '#test/clock';
import { eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { clearGlobalFetchStates } from '../loading/globalFetchState';
import { simpleApiHandler } from '../loading/simpleApiHandler';
import { resetAccount } from '../store/accountReset';
import { assembleDuck } from '../store/assembleDuck';
import { ADD_TOAST, getToasts } from '../toasts';

import { simpleFormHandler } from './formHandlers';
import { openForm } from './formState';
import { POSSIBLY_DONE, UNEXPECTED_FAILURE } from './messages';

const ROUTE = 'POST /invest/api/profile/email/edit';

const platform = useSandbox();
useLog();

type Answer = { status: string; data?: number };

/** How the platform answers to a request for the balance. */
const loadBalance = jest.fn<Promise<Answer>, []>();
const balance = simpleApiHandler('tested', 'balance', () => loadBalance());

/** From now on, the platform says at once that this is the balance. */
const setBalance = (data: number) => loadBalance.mockResolvedValue({ status: 'OK', data });
/** From now on, the balance can't be loaded. */
const loseBalance = () => loadBalance.mockRejectedValue(new Error('There is no connection'));

type Payment = { amount: number };

const outcomes: string[] = [];
const send = (values: Payment) => apiPostRequest<ApiResponse>('/profile/email/edit', values);
const payment = simpleFormHandler('tested', 'payment', send, {
  settledBy: [balance],
  wasDone({ amount }: Payment, state) {
    const known = balance.selector(state);
    return known === null ? undefined : known === 100 - amount;
  },
  onSuccess: (_, { amount }) => void outcomes.push(`paid ${amount}`),
  hasErrorToast: true,
});
const password = simpleFormHandler('tested', 'password', send, { onSuccessUpdate: [balance] });

/** So many times faster than on a phone does time pass in these tests. */
const HURRY = 20;
/** Milliseconds that 15 seconds take here, less what timers may be early. */
const DOUBT = 15_000 / HURRY - 10;

beforeEach(() => {
  setBalance(100);
  outcomes.length = 0;
});

async function start() {
  platform.current.interfere(ROUTE, { body: { status: 'OK' } });
  const app = await startStore(assembleDuck('tested', [payment, password, balance]));
  const { store, until } = app;
  const pay = (amount: number) => store.dispatch(payment.submit({ amount }));
  const isSettling = () => payment.formSettling(store.getState());
  return {
    ...app,
    pay,
    sent: () =>
      platform.current.requests
        .filter(({ method }) => method === 'POST')
        .map(({ body }) => (body as Payment).amount),
    isSettling,
    isFree: () => until(() => !isSettling()),
    async losePayment() {
      platform.current.interfere(ROUTE, { lose: 'answer', times: 1 });
      pay(30);
      await until((state) => payment.formSettling(state));
    },
  };
}

it('after a lost answer, a form turns for 15 seconds, and sends nothing before new data have come', async () => {
  const { store, pay, sent, losePayment, isSettling, isFree } = await start();
  hurry(HURRY);
  await losePayment();
  const lostAt = performance.now();
  await eventually(() => loadBalance.mock.calls.length > 0);
  // Neither does a global reset free the form, nor that the investor leaves it and comes back.
  store.dispatch(clearGlobalFetchStates());
  store.dispatch(openForm(payment.formName));
  await settled();
  expect([isSettling(), payment.formError(store.getState())]).toEqual([true, POSSIBLY_DONE]);
  await isFree();
  expect(performance.now() - lostAt).toBeGreaterThan(DOUBT);

  expect([sent(), payment.formError(store.getState())]).toEqual([[30], undefined]);
  pay(40);
  await eventually(() => outcomes.length > 0);
  expect([sent(), outcomes]).toEqual([[30, 40], ['paid 40']]);
});

it('data that were asked for before an answer was lost do not show what became of it', async () => {
  const { store, losePayment, isFree } = await start();
  let answerEarly = (_: Answer) => {};
  loadBalance.mockReturnValueOnce(new Promise((resolve) => (answerEarly = resolve)));
  store.dispatch(balance.fetch());
  hurry(HURRY);
  await losePayment();
  answerEarly({ status: 'OK', data: 70 });
  await isFree();
  // The new balance says that nothing was paid, so the form needn't warn of that any longer.
  expect([outcomes, payment.formError(store.getState())]).toEqual([[], UNEXPECTED_FAILURE]);
});

it('a doubt that the data do not clear stays in sight, also in a form that was opened anew', async () => {
  const { store, losePayment, isFree } = await start();
  loadBalance.mockResolvedValue({ status: 'OK' });
  hurry(HURRY);
  await losePayment();
  store.dispatch(openForm(payment.formName));
  await isFree();
  expect(payment.formError(store.getState())).toBe(POSSIBLY_DONE);
  store.dispatch(openForm(payment.formName));
  expect(payment.formError(store.getState())).toBeUndefined();
});

it('whoever goes on pressing pays nothing before they have stopped and pressed again', async () => {
  const { pay, sent, losePayment, isFree, isSettling } = await start();
  hurry(HURRY);
  await losePayment();
  const lostAt = performance.now();
  while (performance.now() - lostAt < 2 * DOUBT) {
    pay(30);
    await settled();
  }
  expect([isSettling(), sent()]).toEqual([true, [30]]);
  await isFree();
  // What looks ready is ready.
  pay(30);
  await eventually(() => sent().length === 2);
});

it.each([
  ['by then', 0],
  ['ten seconds later', 10_000],
])('a lost submit that was carried out %s ends as a success', async (_, ms) => {
  const { store, countOf, losePayment, sent, isSettling } = await start();
  hurry(HURRY);
  setTimeout(() => setBalance(70), ms);
  await losePayment();
  await eventually(() => outcomes.length > 0);
  expect([sent(), outcomes, isSettling()]).toEqual([[30], ['paid 30'], false]);
  // The toast about the failure is gone.
  expect([countOf(ADD_TOAST), getToasts(store.getState())]).toEqual([1, []]);
});

it('the next investor on the phone can pay at once, and hears nothing of the lost payment', async () => {
  const { store, pay, sent, losePayment } = await start();
  loseBalance();
  await losePayment();
  store.dispatch(resetAccount());
  pay(40);
  await eventually(() => outcomes.length > 0);
  // This is what a balance looks like after a payment of 30.
  setBalance(70);
  store.dispatch(balance.fetchUpdate());
  await settled();
  expect([sent(), outcomes]).toEqual([[30, 40], ['paid 40']]);
});

it('once the app has given up, a press only asks for the data again', async () => {
  const { pay, sent, losePayment, isSettling, isFree } = await start();
  loseBalance();
  const slowDown = hurry(1000);
  await losePayment();
  await isFree();
  slowDown();
  let answer = (_: Answer) => {};
  loadBalance.mockReset().mockReturnValue(new Promise((resolve) => (answer = resolve)));
  pay(30);
  pay(30);
  await eventually(() => loadBalance.mock.calls.length > 0);
  expect([isSettling(), loadBalance.mock.calls.length]).toEqual([true, 1]);
  answer({ status: 'OK', data: 100 });
  await isFree();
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

it('loads that the app makes by itself bring no toasts, which would lie over the buttons', async () => {
  const { countOf, losePayment, isFree } = await start();
  loseBalance();
  hurry(1000);
  await losePayment();
  await isFree();
  expect(loadBalance.mock.calls.length).toBeGreaterThan(3);
  // It is about the payment.
  expect(countOf(ADD_TOAST)).toBe(1);
});
