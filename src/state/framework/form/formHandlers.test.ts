import { apiPostRequest, type ApiResponse } from '#/api/client/request';
import { registerTokenProvider } from '#/api/client/token';
import { DebounceRejectError } from '#/utils/withDebounce';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { resetAccount } from '../accountReset';
import { assembleDuck } from '../assembleDuck';
import { REDIRECT_TO_LOGIN } from '../router';
import { simpleApiHandler } from '../simpleApiHandler';
import { getToasts } from '../toasts';

import { modalFormHandler, simpleFormHandler } from './formHandlers';
import { FormSubmitError } from './FormSubmitError';
import { UNEXPECTED_FAILURE } from './messages';
import { selectRefusal } from './selectors';

const ROUTE = 'POST /invest/api/profile/email/edit';
const MAINTENANCE =
  'В данный момент ведутся технические работы. Пожалуйста, повторите запрос позже.';

type Values = { email: string; passport: string };

let timeout: number | undefined;
const send = (values: Values) =>
  apiPostRequest<ApiResponse>('/profile/email/edit', values, { timeout });

const heard: unknown[] = [];
const steps = {
  onFormError: (error: unknown, answer: unknown) => void heard.push([error, answer]),
  echo: true,
};

let beforeSubmit = async (values: Values): Promise<Values | undefined> => values;
const account = simpleApiHandler('tested', 'account', async () => ({ status: 'OK', data: 1 }));

const email = simpleFormHandler('tested', 'email', send, {
  ...steps,
  onBeforeSubmit: (values: Values) => beforeSubmit(values),
});
const dialog = modalFormHandler('tested', 'window', send, {
  onSuccess: () => void heard.push('onSuccess'),
  onSuccessActions: [{ type: 'first' }, { type: 'second' }],
  onSuccessUpdate: [account],
});

const platform = useSandbox();
const log = useLog();

beforeEach(() => {
  timeout = undefined;
  heard.length = 0;
  beforeSubmit = async (values) => values;
});

const VALUES = { email: 'new@example.org', passport: '4510 123456' };

async function start() {
  const app = await startStore(assembleDuck('tested', [email, dialog, account]));
  const { store, until } = app;
  const record = () => email.internalSelector(store.getState());
  const submit = async () => {
    store.dispatch(email.submit(VALUES));
    await until((state) => !email.formSubmitting(state));
  };
  return { ...app, record, submit };
}

const refusal = (body: unknown) => ({ status: 400, body });

it.each([
  [
    'an answer that says "error"',
    { status: 200, body: { status: 'error', error: 'Занят' } },
    'Занят',
  ],
  [
    'an "error" that is no text',
    { status: 200, body: { status: 'error', error: { code: 7 } } },
    UNEXPECTED_FAILURE,
  ],
  ['no answer in time', { delay: 60_000 }, UNEXPECTED_FAILURE],
  ['field messages', refusal({ email: ['Занят.', 'Ещё раз. '] }), 'Неизвестная ошибка данных'],
  ['a form message', refusal({ non_field_errors: ['Нет денег.'] }), 'Нет денег'],
  ['a refusal without a word', refusal(''), UNEXPECTED_FAILURE],
  ['a failure with a text', { status: 403, body: { error: 'Счёт закрыт' } }, 'Счёт закрыт'],
  ['a failure without one', { status: 502, body: '<html>' }, UNEXPECTED_FAILURE],
  ["a gateway's own failure", { status: 502, body: { error: { code: 7 } } }, UNEXPECTED_FAILURE],
])(
  '%s ends a submit with what can be said of it, and keeps the values out of the log',
  async (_, how, error) => {
    const { submit, record, countOf } = await start();
    platform.current.interfere(ROUTE, how);
    timeout = 'delay' in how ? 20 : undefined;
    await submit();
    expect(record()).toMatchObject({ error, submitting: false, submittingValues: undefined });
    expect([countOf(email.FAILED), countOf(email.SUCCESS)]).toEqual([1, 0]);
    expect(JSON.stringify(log)).not.toContain(VALUES.passport);
  },
);

it('only a failure that the server says nothing of becomes a toast or leads to sign-in', async () => {
  const { submit, store, countOf } = await start();
  const toasts = () => getToasts(store.getState()).map(({ title }) => title);
  const after = async (how: object) => {
    const undo = platform.current.interfere(ROUTE, how);
    await submit();
    undo();
    return [toasts(), countOf(REDIRECT_TO_LOGIN), heard.length];
  };
  expect(await after({ status: 401, body: { error: 'Счёт закрыт' } })).toEqual([[], 0, 1]);
  expect(await after({ status: 401, body: {} })).toEqual([[], 1, 1]);
  expect(await after({ status: 500, body: {} })).toEqual([[MAINTENANCE], 1, 1]);
  registerTokenProvider(async () => null);
  expect(await after({})).toEqual([[MAINTENANCE], 2, 2]);
  expect(email.formError(store.getState())).toBe('Access denied');
});

it('puts what the server says of each field under that field', async () => {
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
  expect(selectRefusal(store.getState(), email.formName)).toEqual({
    email: 'Занят; Ещё раз',
    phone: 'Короткий.',
    passport: 'Ошибка',
    _error: 'Неизвестная ошибка данных',
  });
  expect(log.filter(({ message }) => message.includes('for field "passport"'))).toHaveLength(1);
});

describe('before the request', () => {
  it('a submit can be called off without a word', async () => {
    const { submit, record, countOf } = await start();
    for (const step of [
      async () => undefined,
      () => Promise.reject(new DebounceRejectError('newer')),
    ]) {
      beforeSubmit = step;
      await submit();
      expect(record()).toMatchObject({ submitting: false, error: null });
    }
    expect([platform.current.requests.length, countOf(email.FAILED)]).toEqual([0, 0]);
  });

  it('a step can end it with an answer of its own', async () => {
    const { submit, record } = await start();
    beforeSubmit = () =>
      Promise.reject(new FormSubmitError('no code', { error: 'Код не отправлен' }));
    await submit();
    expect(record()?.error).toBe('Код не отправлен');
    expect(heard).toEqual([['Код не отправлен', { error: 'Код не отправлен' }]]);
  });

  it("nothing is sent for the next investor, and the last one's outcome is dropped", async () => {
    const { store, record, countOf } = await start();
    let confirm: ((values: Values) => void) | undefined;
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
    await answered(platform.current.requests[0]);
    expect(platform.current.requests).toHaveLength(1);
    expect([countOf(email.SUCCESS), record()]).toEqual([0, {}]);
  });
});

it('a success closes the dialog, then runs its steps, actions and refetches in order', async () => {
  const { store, actions, until } = await start();
  store.dispatch(dialog.open());
  store.dispatch(dialog.formChange({ email: 'typed', passport: 'typed' }));
  expect(dialog.formValues(store.getState())).toEqual({ email: 'typed', passport: 'typed' });
  const before = actions.length;
  store.dispatch(dialog.submit(VALUES));
  await until((state) => dialog.internalSelector(state)?.data !== undefined);
  expect(heard).toEqual(['onSuccess']);
  const types = actions.slice(before).map(({ type }) => type);
  const order = [dialog.CLOSE, 'first', 'second', 'tq/tested/FETCH_ACCOUNT', dialog.SUCCESS];
  expect(types.filter((type) => order.includes(type))).toEqual(order);
  expect(dialog.isOpen(store.getState())).toBe(false);
  expect(dialog.formValues(store.getState())).toBeUndefined();
});

it('submits what a submit function makes of the values', async () => {
  const { store, actions } = await start();
  email.submitExt('edit')(VALUES, store.dispatch, {});
  const values = { action: 'edit', values: VALUES };
  expect(actions).toContainEqual({ type: email.SUBMIT, values });
});
