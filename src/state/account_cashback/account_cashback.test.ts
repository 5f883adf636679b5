import { registerSessionCounter } from '#/api/client/session';
import { apiGetReferralStats } from '#/api/rewards';
import { answered, eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { getToasts } from '../framework';

import {
  accountCashbackChooseHandler,
  accountCashbackConfirmModalHandler,
  accountCashbackEditHandler,
  accountCashbackFeedbackHandler,
  accountCashbackFeedbackModalHandler,
  accountCashbackFeedbackValues,
  accountCashbackHandler,
  accountCashbackModalHandler,
  getCashbackOffer,
} from './';

const platform = useSandbox();
useLog();

const API = '/invest/api/account/cashback';
const CHOICE = { condition_id: 3, type: 'term', extra: false };

const countOf = (method: string) =>
  platform.current.requests.filter(
    ({ method: sent, path }) => sent === method && path.startsWith(API),
  ).length;

const toasts = (state: Parameters<typeof getToasts>[0]) =>
  getToasts(state).map(({ title }) => title);

/** Opens the window over a loaded offer. */
async function openWindow() {
  const app = await startStore({});
  app.store.dispatch(accountCashbackHandler.fetch());
  await app.until((state) => accountCashbackHandler.selector(state)?.conditions);
  app.store.dispatch(accountCashbackModalHandler.open());
  return app;
}

it('the next window knows the choice, even if the offer cannot be loaded again', async () => {
  const { store, until } = await openWindow();
  platform.current.interfere(`GET ${API}`, { status: 500 });
  store.dispatch(accountCashbackChooseHandler.submit(CHOICE));
  await until(accountCashbackConfirmModalHandler.isOpen);
  expect(getCashbackOffer(store.getState())).toMatchObject({
    selection: CHOICE,
    base_term: 1.5,
  });
  expect(accountCashbackModalHandler.isOpen(store.getState())).toBe(false);
});

it('the answer to a choice opens nothing once its window was closed, and the choice is known all the same', async () => {
  const { store, until } = await openWindow();
  platform.current.interfere(`GET ${API}`, { status: 500 });
  let release = () => {};
  const hold = new Promise<void>((resolve) => (release = resolve));
  platform.current.interfere(`POST ${API}/choose`, { hold });
  store.dispatch(accountCashbackChooseHandler.submit(CHOICE));
  await eventually(() => countOf('POST') === 1);
  store.dispatch(accountCashbackModalHandler.close());
  release();
  await until((state) => accountCashbackChooseHandler.formSubmitting(state) === false);
  expect(accountCashbackConfirmModalHandler.isOpen(store.getState())).toBeFalsy();
  expect(getCashbackOffer(store.getState())?.selection).toEqual(CHOICE);
});

it.each([
  ['choice', accountCashbackChooseHandler, null],
  ['edit', accountCashbackEditHandler, { condition_id: 2, type: 'term', extra: false }],
])('a %s whose answer was lost is sent once, and counts as made', async (_, form, before) => {
  const { rewards } = platform.current.world.accounts[0];
  rewards.selection = before;
  const { store, until } = await openWindow();
  platform.current.interfere(`POST ${API}/{verb}`, { lose: 'answer' });
  const undo = platform.current.interfere(`GET ${API}`, { status: 500 });
  store.dispatch(form.submit(CHOICE));
  await until((state) => form.formSubmitting(state) === false);
  expect(form.formError(store.getState())).toMatch(/Возможно, выбор уже сохранен\.$/);
  store.dispatch(form.submit(CHOICE));
  undo();
  store.dispatch(accountCashbackHandler.fetchUpdate());
  await until(accountCashbackConfirmModalHandler.isOpen);
  expect([countOf('POST'), rewards.selection]).toEqual([1, CHOICE]);
});

it('whoever signs in during the pause after a choice sees nothing of it', async () => {
  let session = 1;
  registerSessionCounter(() => session);
  const { store } = await openWindow();
  store.dispatch(accountCashbackChooseHandler.submit(CHOICE));
  await eventually(() => platform.current.world.accounts[0].rewards.selection !== null);
  await answered(platform.current.requests.find(({ method }) => method === 'POST'));
  session = 2;
  const before = countOf('GET');
  await settled(1200);
  expect(accountCashbackConfirmModalHandler.isOpen(store.getState())).toBeFalsy();
  expect(accountCashbackHandler.selector(store.getState())?.selection ?? null).toBeNull();
  expect(countOf('GET')).toBe(before);
});

it.each([
  ['choice', accountCashbackChooseHandler, 'Категория на этот месяц уже выбрана'],
  ['edit', accountCashbackEditHandler, 'Нельзя перейти в меньшую категорию'],
])('a refused %s closes the window, says why, and loads the offer again', async (_, form, why) => {
  const { store, until } = await openWindow();
  const { rewards } = platform.current.world.accounts[0];
  rewards.selection = { condition_id: 5, type: 'term', extra: false };
  store.dispatch(form.submit(CHOICE));
  await until((state) => accountCashbackHandler.selector(state)?.selection?.condition_id === 5);
  expect(toasts(store.getState())).toEqual([why]);
  expect(accountCashbackModalHandler.isOpen(store.getState())).toBe(false);
});

it.each([
  ['refused', { body: { status: 'error', error: 'Кэшбек недоступен' } }, ['Кэшбек недоступен']],
  ['lost', { status: 500 }, [expect.any(String)]],
])('a window without an offer asks for one, and closes if that is %s', async (_, how, said) => {
  platform.current.interfere(`GET ${API}`, how);
  const { store, until } = await startStore({});
  store.dispatch(accountCashbackHandler.fetch());
  await until((state) => countOf('GET') === 1 && !accountCashbackHandler.isFetching(state));
  store.dispatch(accountCashbackModalHandler.open());
  await until((state) => accountCashbackModalHandler.isOpen(state) === false);
  expect(countOf('GET')).toBe(2);
  await until((state) => getToasts(state).length > 0);
  expect(toasts(store.getState())).toEqual(said);
});

it('the rating window begins without the stars of the last time', async () => {
  const { store } = await startStore({});
  const { open, close } = accountCashbackFeedbackModalHandler;
  store.dispatch(open());
  store.dispatch(accountCashbackFeedbackHandler.formChangeField('score', 2));
  store.dispatch(close());
  expect(accountCashbackFeedbackValues(store.getState())).toEqual({ score: 2 });
  store.dispatch(open());
  expect(accountCashbackFeedbackValues(store.getState())).toEqual({});
});

it.each([
  ['older names', { friends_invited: 9, friends_invested: 1, bonus: 300 }, [9, 1, 300]],
  ['one missing name', { investors_invited: 9, investors_activated: 4 }, [0, 0, 0]],
  [
    'the names of today, even without values',
    { investors_invited: 9, investors_activated: 4, investors_bonus: null, bonus: 7 },
    [9, 4, null],
  ],
])('figures about friends are read by %s', async (_, data, figures) => {
  const body = { status: 'OK', data };
  platform.current.interfere('GET /invest/api/bonus/info', { body });
  const { data: read } = (await apiGetReferralStats())!;
  expect([read?.investors_invited, read?.investors_activated, read?.investors_bonus]).toEqual(
    figures,
  );
});
