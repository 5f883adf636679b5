/*
 * Runs form handlers in a real store without screens, against a simulated platform whose answer at
 * `ROUTE` a test can replace, delay or lose. The handlers are made once, but their steps read
 * `timeout`, `ownWork`, `beforeSubmit` and `accountAnswers` when they run, so a test steers them
 * by assigning to these variables, which `beforeEach` sets back. `start` makes a new store for a
 * test. A test then dispatches a submit, waits for a state, a request or a recorded call, and
 * compares the state, the dispatched actions, the requests and `calls`.
 */
import { apiPostRequest, type ApiResponse } from '#/api/client/request';
import { registerTokenProvider } from '#/api/client/token';
import { DebounceRejectError } from '#/api/client/withDebounce';
import { hurry } from '#test/clock';
import { answered, eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { simpleApiHandler } from '../loading/simpleApiHandler';
import { REDIRECT_TO_LOGIN } from '../router';
import { resetAccount } from '../store/accountReset';
import { assembleDuck } from '../store/assembleDuck';
import { put, select } from '../store/effects';
import { getToasts } from '../toasts';

import { modalFormHandler, simpleFormHandler } from './formHandlers';
import { FormSubmitError } from './FormSubmitError';
import { UNEXPECTED_FAILURE } from './messages';
import { selectForm } from './selectors';

/**
 * Must match the path that `send` uses, with the prefix that the client puts before it. Otherwise
 * `interfere` would change the answer to a request that nobody makes.
 */
const ROUTE = 'POST /invest/api/profile/email/edit';
const MAINTENANCE =
  'В данный момент ведутся технические работы. Пожалуйста, повторите запрос позже.';

type Values = { email: string; passport: string };

let timeout: number | undefined;
const send = (values: Values) =>
  apiPostRequest<ApiResponse>('/profile/email/edit', values, { timeout });

/** The calls of the forms' own steps. */
const calls: unknown[] = [];

/** What the forms' own steps wait for after an answer. */
let ownWork: Promise<void> | undefined;

/**
 * A step that resolves to undefined cancels the submit, and one that rejects ends it, with an
 * error if it throws a `FormSubmitError`.
 */
let beforeSubmit = async (values: Values): Promise<Values | undefined> => values;
type AccountAnswer = { status: string; data?: number };

/** The answers to the requests for the account; each further one succeeds. */
let accountAnswers: (AccountAnswer | Promise<AccountAnswer>)[] = [];
let accountRequests = 0;
/**
 * Without a prepared answer, the data is the number of the request. After one prepared failure,
 * for example, the second request succeeds with 2.
 */
const account = simpleApiHandler('tested', 'account', async () => {
  accountRequests += 1;
  return accountAnswers.shift() ?? { status: 'OK', data: accountRequests };
});

/**
 * `onBeforeSubmit` is wrapped in a function so that it looks up `beforeSubmit` at each submit.
 * Passing the variable itself would fix the step that it held when the handler was made.
 */
const email = simpleFormHandler('tested', 'email', send, {
  onBeforeSubmit: (values: Values) => beforeSubmit(values),
  onFormError(error: unknown, answer: unknown) {
    calls.push([error, answer]);
    return ownWork;
  },
  echo: true,
});
/**
 * Returning `ownWork` from `onSuccess` makes the handler wait for it, so a test can hold a success
 * open between this step and the actions that follow.
 */
const dialog = modalFormHandler('tested', 'window', send, {
  onSuccess() {
    calls.push('onSuccess');
    return ownWork;
  },
  onSuccessActions: [{ type: 'first' }, { type: 'second' }],
  onSuccessUpdate: [account],
});

const loan = simpleFormHandler(
  'tested',
  'loan',
  ({ values }: { loan_id: number; values: Values }) => send(values),
  {
    // The item keeps the submits, errors and toasts of different loans apart. A toast's id is
    // built from it and not from the title, which changes from "Заём 7" to "Заём 1" once the
    // account has loaded with 1. With an id from the title, the next submit wouldn't find the old
    // toast.
    itemOf: ({ loan_id }) => loan_id,
    hasErrorToast: true,
    // The name of a loan isn't known before the data with it have come.
    title: ({ loan_id }, state) => `Заём ${account.selector(state) ?? loan_id}`,
  },
);

const MONEY = { onSuccessUpdate: [account] };
/**
 * Loads the account after a failure just when the answer was lost, since the money may have moved
 * all the same. A plain refusal leaves the account as it is.
 */
const transfer = simpleFormHandler('tested', 'transfer', send, {
  ...MONEY,
  onFailureUpdate: 'afterLostAnswer',
});
const withdrawal = simpleFormHandler('tested', 'withdrawal', send, {
  ...MONEY,
  onFailureUpdate: 'always',
});

const platform = useSandbox();
const log = useLog();

// The arrays and variables live as long as the module, so what one test leaves in them would steer
// the next. `calls` is emptied in place because it is a constant that the handlers write to.
beforeEach(() => {
  timeout = undefined;
  ownWork = undefined;
  calls.length = 0;
  accountAnswers = [];
  accountRequests = 0;
  beforeSubmit = async (values) => values;
});

const VALUES = { email: 'new@example.org', passport: '4510 123456' };

async function start() {
  const app = await startStore(
    assembleDuck('tested', [email, dialog, account, loan, transfer, withdrawal]),
  );
  const { store, until } = app;
  const record = () => email.internalSelector(store.getState());
  const submit = async () => {
    store.dispatch(email.submit(VALUES));
    await until((state) => !email.formSubmitting(state));
  };
  return { ...app, record, submit };
}

const refusal = (body: unknown) => ({ status: 400, body });

/** A reason in which the platform repeats what was typed. */
const TAKEN = `Паспорт ${VALUES.passport} занят`;

// A row holds the fault, the answer that causes it and the text that the form should show. Errors
// that aren't texts fall back to the general one, and "Нет денег." loses its full stop. `TAKEN`
// contains the passport number, so the last expectation also covers texts that come from the
// platform.
it.each([
  ['an answer with an error', { status: 200, body: { status: 'error', error: TAKEN } }, TAKEN],
  [
    'an answer whose error is not a text',
    { status: 200, body: { status: 'error', error: { code: 7 } } },
    UNEXPECTED_FAILURE,
  ],
  ['no answer in time', { delay: 60_000 }, UNEXPECTED_FAILURE],
  [
    'a refusal with messages for a field',
    refusal({ email: ['Занят.', 'Ещё раз. '] }),
    'Неизвестная ошибка данных',
  ],
  [
    'a refusal with a message for the form',
    refusal({ non_field_errors: ['Нет денег.'] }),
    'Нет денег',
  ],
  ['a refusal without a message', refusal(''), UNEXPECTED_FAILURE],
  ['an error status with a text', { status: 403, body: { error: TAKEN } }, TAKEN],
  ['an error status without a text', { status: 502, body: '<html>' }, UNEXPECTED_FAILURE],
  [
    'an error status whose error is not a text',
    { status: 502, body: { error: { code: 7 } } },
    UNEXPECTED_FAILURE,
  ],
])(
  '%s makes the submit fail with a fitting text, and no typed value gets into the log',
  async (_, fault, error) => {
    const { submit, record, countOf } = await start();
    platform.current.interfere(ROUTE, fault);
    // With 20 ms against a delay of a minute, the client gives up long before the answer would
    // come.
    timeout = 'delay' in fault ? 20 : undefined;
    await submit();
    expect(record()).toMatchObject({ error, submitting: false, submittingValues: undefined });
    expect([countOf(email.FAILED), countOf(email.SUCCESS)]).toEqual([1, 0]);
    expect(JSON.stringify(log)).not.toContain(VALUES.passport);
  },
);

it('only a failure without an error text leads to a toast or to the sign-in', async () => {
  const { submit, store, countOf } = await start();
  const submitWith = async (fault: object) => {
    // The store counts actions from its start, so the sign-ins of one submit are the difference.
    // The toasts aren't counted this way: one that is still up shows again in the next result.
    const signInsBefore = countOf(REDIRECT_TO_LOGIN);
    const undo = platform.current.interfere(ROUTE, fault);
    await submit();
    undo();
    return {
      toasts: getToasts(store.getState()).map(({ title }) => title),
      signIns: countOf(REDIRECT_TO_LOGIN) - signInsBefore,
      formErrors: calls.splice(0).length,
    };
  };
  // The same status leads to two outcomes: with a text, the form shows the error and nobody is
  // sent to the sign-in, while without one it is the other way round and `onFormError` isn't
  // called.
  expect(await submitWith({ status: 401, body: { error: 'Счёт закрыт' } })).toEqual({
    toasts: [],
    signIns: 0,
    formErrors: 1,
  });
  expect(await submitWith({ status: 401, body: {} })).toEqual({
    toasts: [],
    signIns: 1,
    formErrors: 0,
  });
  expect(await submitWith({ status: 500, body: {} })).toEqual({
    toasts: [MAINTENANCE],
    signIns: 0,
    formErrors: 0,
  });

  // Without a token, the submit fails with "Access denied", which leads to the sign-in and also
  // counts as an error of the form. The one toast expected here is still that of the HTTP 500
  // before.
  registerTokenProvider(async () => null);
  expect(await submitWith({})).toEqual({ toasts: [MAINTENANCE], signIns: 1, formErrors: 1 });
  expect(email.formError(store.getState())).toBe('Access denied');
});

it("every field gets the platform's message for it", async () => {
  const { submit, store } = await start();
  const body = {
    email: ['Занят.', 7, 'Ещё раз. '],
    phone: 'Короткий.',
    passport: { a: 1 },
    inn: '',
  };
  store.dispatch(email.formChangeField('email', VALUES.email));
  platform.current.interfere(ROUTE, refusal(body));
  await submit();
  // The messages of a list are joined without their final stops, and the 7 among them is dropped.
  // A single text stays as it is, an object becomes "Ошибка" and is logged, and the empty text for
  // `inn` gives no entry.
  expect(selectForm(store.getState(), email.formName)?.refusal).toEqual({
    email: 'Занят; Ещё раз',
    phone: 'Короткий.',
    passport: 'Ошибка',
    _error: 'Неизвестная ошибка данных',
  });
  expect(log.filter(({ message }) => message.includes('for field "passport"'))).toHaveLength(1);
});

describe('a submit', () => {
  it('removes what was said of the last one for the same loan, also as a toast', async () => {
    const { store, until } = await start();
    const toasts = () => getToasts(store.getState()).map(({ title }) => title);
    const submitLoan = async (loan_id: number, fault?: object) => {
      const undo = fault && platform.current.interfere(ROUTE, fault);
      store.dispatch(loan.submit({ loan_id, values: VALUES }));
      await until((state) => !loan.formSubmitting(state, loan_id));
      undo?.();
    };
    await submitLoan(7, refusal({ non_field_errors: 'Уже поздно' }));
    await submitLoan(8, refusal({ non_field_errors: 'Ещё рано' }));
    expect(toasts()).toEqual(['Уже поздно', 'Ещё рано']);
    // Loading the account changes the loan's title between two submits. The toast must still be
    // found under its old id.
    store.dispatch(account.fetch());
    await until(account.selector);
    // Succeeds, as no fault is given. It takes away the toast of loan 7, while the one of loan 8
    // has another id and stays.
    await submitLoan(7);
    expect(toasts()).toEqual(['Ещё рано']);
    expect(selectForm(store.getState(), loan.formName)?.refusal ?? {}).toEqual({});
  });

  it('can be cancelled before its request, and then shows no error', async () => {
    const { submit, record, countOf } = await start();
    const returnNothing = async () => undefined;
    const giveWayToNewerCall = () => Promise.reject(new DebounceRejectError('newer'));
    // Both ways of cancelling must end the spinner without an error, a request or a `FAILED`
    // action: a step that returns nothing, and one that gives way to a newer call.
    for (const cancel of [returnNothing, giveWayToNewerCall]) {
      beforeSubmit = cancel;
      await submit();
      expect(record()).toMatchObject({ submitting: false, error: null });
    }
    expect([platform.current.requests.length, countOf(email.FAILED)]).toEqual([0, 0]);
  });

  it('can be ended before its request by a step that throws an error for the form', async () => {
    const { submit, record } = await start();
    beforeSubmit = () =>
      Promise.reject(new FormSubmitError('no code', { error: 'Код не отправлен' }));
    await submit();
    expect(record()?.error).toBe('Код не отправлен');
    expect(calls).toEqual([['Код не отправлен', { error: 'Код не отправлен' }]]);
  });

  it('sends nothing after an account reset, and drops the answer to what was sent before', async () => {
    const { store, record, countOf } = await start();
    let confirm: ((values: Values) => void) | undefined;
    // Holds the submit in its own step, as a dialog waiting for the investor would. It is
    // confirmed after the reset, when it must no longer lead to a request.
    beforeSubmit = () => new Promise((resolve) => (confirm = resolve));
    store.dispatch(email.submit(VALUES));
    await eventually(() => confirm !== undefined);
    store.dispatch(resetAccount());
    confirm?.(VALUES);

    beforeSubmit = async (values) => values;
    platform.current.interfere(ROUTE, { delay: 20 });
    store.dispatch(email.submit(VALUES));
    await eventually(() => platform.current.requests.length > 0);
    store.dispatch(resetAccount());
    // Waits until the platform has answered, since before that the missing `SUCCESS` would prove
    // nothing. The single request is that of the second submit, so the first one has sent none.
    await answered(platform.current.requests[0]);
    expect(platform.current.requests).toHaveLength(1);
    expect([countOf(email.SUCCESS), record()]).toEqual([0, {}]);
  });
});

it.each([
  ['a success', dialog, {}],
  ['a refusal', email, { body: { status: 'error', error: TAKEN } }],
])('%s has no further effect after an account reset', async (_, form, answer) => {
  const { store, actions } = await start();
  let finish = () => {};
  // Keeps the form's own step unfinished across the reset. Once `calls` has an entry, the answer
  // has arrived and the step is running, so the reset hits the handler in the middle of its work.
  ownWork = new Promise((resolve) => (finish = resolve));
  platform.current.interfere(ROUTE, answer);
  store.dispatch(form.submit(VALUES));
  await eventually(() => calls.length > 0);
  store.dispatch(resetAccount());
  // Drops the actions up to and including the reset. Whatever is in the list afterwards was
  // dispatched by the submit that should have ended.
  actions.length = 0;
  finish();
  await settled();
  expect(actions).toEqual([]);
});

it('a success closes the window, runs `onSuccess`, dispatches the actions, then fetches again', async () => {
  const { store, actions, until } = await start();
  store.dispatch(dialog.open());
  store.dispatch(dialog.formChange({ email: 'typed', passport: 'typed' }));
  expect(dialog.formValues(store.getState())).toEqual({ email: 'typed', passport: 'typed' });
  const before = actions.length;
  store.dispatch(dialog.submit(VALUES));
  await until((state) => dialog.internalSelector(state)?.data !== undefined);
  expect(calls).toEqual(['onSuccess']);
  const types = actions.slice(before).map(({ type }) => type);
  // `SUCCESS` comes last, so whoever waits for it finds the window closed and the new fetch
  // already begun. The filter leaves out actions whose place doesn't matter here.
  const order = [dialog.CLOSE, 'first', 'second', 'tq/tested/FETCH_ACCOUNT', dialog.SUCCESS];
  expect(types.filter((type) => order.includes(type))).toEqual(order);
  expect(dialog.isOpen(store.getState())).toBe(false);
  expect(dialog.formValues(store.getState())).toBeUndefined();
});

it('a task can reset a form and fill it at once', async () => {
  const { store } = await start();
  store.dispatch(email.formChange(VALUES));
  // Both actions are dispatched without a pause, and the reset must not take effect late and wipe
  // the new values. The missing passport shows that it did remove the old ones.
  const values = await store.runSaga(function* refill() {
    yield* put(email.formReset());
    yield* put(email.formChange({ email: 'other@example.org' }));
    return yield* select(email.formValues);
  });
  expect(values).toEqual({ email: 'other@example.org' });
});

/** Holds back the platform's answers until the returned function is called. */
function holdAnswers(how: object = {}) {
  // A promise runs its executor at once, so `release` is already the resolving function when this
  // returns. `how` can add a status or body to the answer that is held back.
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(ROUTE, { hold, ...how });
  return () => release();
}

it('a window that is opened again during a submit sends nothing twice, and stays open after the success', async () => {
  const { store, until } = await start();
  const release = holdAnswers();
  store.dispatch(dialog.open());
  store.dispatch(dialog.submit(VALUES));
  await eventually(() => platform.current.requests.length === 1);
  // The window that sent the request is gone, and the one opened now has values of its own. The
  // success of the old submit must neither close it nor empty it, though `onSuccess` still runs
  // once.
  store.dispatch(dialog.close());
  store.dispatch(dialog.open());
  store.dispatch(dialog.formChange({ email: 'other@example.org' }));
  // The window's button is disabled by this.
  expect(dialog.formSubmitting(store.getState())).toBe(true);

  release();
  await until((state) => !dialog.formSubmitting(state));
  expect(calls).toEqual(['onSuccess']);
  expect(dialog.isOpen(store.getState())).toBe(true);
  expect(dialog.formValues(store.getState())).toEqual({ email: 'other@example.org' });
});

it('a form for one of many loans sends each once at a time, and keeps their errors apart', async () => {
  const { store, until } = await start();
  const release = holdAnswers({ body: { status: 'error', error: 'Уже поздно' } });
  // Four submits lead to two requests, because loan 7 is still being sent when its repeats arrive.
  // The count is checked again after the answers, as a repeat that was merely queued would be sent
  // then.
  for (const loan_id of [7, 7, 8, 7]) {
    store.dispatch(loan.submit({ loan_id, values: VALUES }));
  }
  await eventually(() => platform.current.requests.length === 2);
  const about = (read: typeof loan.formError | typeof loan.formSubmitting) =>
    [7, 8, 9].map((loan_id) => read(store.getState(), loan_id));
  // Loan 9 was never submitted, so it has no state at all, and reading it gives undefined rather
  // than false.
  expect(about(loan.formSubmitting)).toEqual([true, true, undefined]);
  release();
  await until(() => about(loan.formSubmitting).every((isRunning) => !isRunning));
  expect(about(loan.formError)).toEqual(['Уже поздно', 'Уже поздно', undefined]);
  expect(platform.current.requests).toHaveLength(2);
});

// The first answer is of no use. After a lost one, the platform may still be at work, so the account is loaded once more.
it.each([
  ['no answer in time', transfer, { delay: 60_000 }, 3],
  ['a lost connection', transfer, { lose: 'answer' as const }, 3],
  ['HTTP 502', transfer, { status: 502, body: '<html>' }, 3],
  ['a refusal', transfer, refusal({ email: 'Занят' }), 0],
  ['a refusal of a form that always does so', withdrawal, refusal({ email: 'Занят' }), 2],
  ['a success', transfer, {}, 2],
])(
  'after %s, a form that moves money loads the account until it is there',
  async (_, form, fault, count) => {
    const { store, until, countOf } = await start();
    hurry(1000);
    // The first load of the account fails, so a form that waits for figures needs a second one.
    // That makes 2 requests after a success, 3 after a lost answer, and 0 after a refusal that
    // doesn't ask for a load.
    accountAnswers = [{ status: 'error' }];
    platform.current.interfere(ROUTE, fault);
    // Time runs a thousand times as fast, and a busy machine may need a second for an answer.
    timeout = 'delay' in fault ? 20_000 : 20_000_000;
    store.dispatch(form.submit(VALUES));
    await until(() => countOf(form.FAILED) + countOf(form.SUCCESS) === 1);
    await eventually(() => accountRequests >= count);
    // The wait above ends as soon as there are enough requests. Going on for a while shows that no
    // further one follows, so the count can be compared exactly.
    await settled(80_000);
    expect(accountRequests).toBe(count);
  },
);

it('an answer from before a lost transfer does not end the wait for the new figures', async () => {
  const { store, until, countOf } = await start();
  let answerEarlier = (_: AccountAnswer) => {};
  const earlier = new Promise<AccountAnswer>((resolve) => (answerEarlier = resolve));
  // The first answer belongs to a fetch from before the transfer, the second never comes, and the
  // third brings the new figures. A third request is thus the one way to reach 3.
  accountAnswers = [earlier, new Promise(() => {}), { status: 'OK', data: 3 }];
  hurry(20);
  store.dispatch(account.fetch());
  platform.current.interfere(ROUTE, { lose: 'answer' });
  store.dispatch(transfer.submit(VALUES));
  await until(() => countOf(transfer.FAILED) === 1 && accountRequests === 2);
  // The old fetch succeeds with 1 while the form is waiting for its own. Taking that for the new
  // figures would end the wait at two requests and leave the investor with the balance from before
  // the transfer.
  answerEarlier({ status: 'OK', data: 1 });
  await until((state) => account.selector(state) === 3);
  expect(accountRequests).toBe(3);
});

it('`submitExt` submits a value together with those of the form', async () => {
  const { store, actions } = await start();
  // The values of the form go under `values`, beside the `action` given first. The submit function
  // then gets a record of both and not the bare fields.
  email.submitExt('edit')(VALUES, store.dispatch, {});
  const values = { action: 'edit', values: VALUES };
  expect(actions).toContainEqual({ type: email.SUBMIT, values });
});
