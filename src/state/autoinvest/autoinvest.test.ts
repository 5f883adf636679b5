/*
 * Covers the editing of automatic investment settings from the rule that decides whether a
 * strategy ends to the requests that reach the platform. The first table calls that rule directly
 * with saved and changed values. The later tests start a store over a sandboxed platform, dispatch
 * form and modal actions, and then compare the state, the toasts and the recorded requests.
 * `start` gives a test a store with loaded settings and short helpers bound to it, while
 * `platform.current` is where the test alters accounts or disturbs requests. Such a disturbance
 * has to be set up before the dispatch whose request it is meant for.
 */
import type { AutoInvestEdit, AutoInvestSettingsValues } from '#/api/autoinvest';
import { ALL_AVAILABLE_RATINGS } from '#/utils/ratings';
import { makeAutoinvest } from '#sandbox/world/autoinvest';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import { AccountType } from '../account/enums';
import { clearGlobalFetchStates, getToasts } from '../framework';
import { UNEXPECTED_FAILURE } from '../framework/form/messages';
import { selectField, selectFormStatus } from '../framework/form/selectors';

import {
  autoInvestHandler,
  autoInvestRatingsWarningModalCancel,
  autoInvestRatingsWarningModalHandler,
  autoInvestSettingsHandler,
  autoInvestStrategyResetModalCancel,
  autoInvestStrategyResetModalConfirm,
  autoInvestStrategyResetModalHandler,
  autoInvestStrategyWarningModalCancel,
  autoInvestStrategyWarningModalConfirm,
  autoInvestStrategyWarningModalHandler,
  getAutoinvestSettings,
  isAutoInvestSettingsUpdatesStrategy,
  renewAutoInvestSettings,
} from './';

const platform = useSandbox();
useLog();

const { Regular, Premium, Ultra } = AccountType;

/**
 * All ratings get a limit here, because the rule takes a rating without a saved limit as changed.
 * With `max_part: null` on the saved side, a cleared limit of '' counts as equal, since both are
 * empty.
 */
const SAVED = {
  ...makeAutoinvest().values,
  rating_limits: ALL_AVAILABLE_RATINGS.map((rating) => ({ rating, max_part: null })),
} as unknown as AutoInvestSettingsValues;
const MARKET = SAVED.market_loans!;

describe('the strategy ends', () => {
  // Replaces the whole list by one rating. The rule skips ratings that are missing from the
  // changed values, so BB alone is compared.
  const limits = (change: object) => ({ rating_limits: [{ rating: 'BB', ...change }] });
  // Purchases are on in the result, so `market({})` against plain `SAVED` is the switch being
  // turned on, and against another `market({})` is no change. The prices are compared with the
  // fixed bounds 0.1 and 1 instead of the saved prices: '0,15' is read as 0.15 and lies above the
  // lowest.
  const market = (change: object) => ({ market_loans: { ...MARKET, enable: true, ...change } });
  // An amount counts only while enabled. 20 000 after 15 000 is a raise and 10 000 is not, while
  // exactly 100 passes even if no minimum was enabled before, because a strategy uses that amount
  // itself.
  const minimum = (amount: number, enabled = true) => ({ min_invest: { enabled, amount } });

  type Change = Partial<Record<keyof AutoInvestSettingsValues, unknown>>;
  // The columns are the name, the expected result, the account type, the change and, optionally,
  // what the saved settings hold besides `SAVED`. Some changes appear for two account types:
  // another term matters for Regular but not for Premium, and the share of a rating the other way
  // round.
  it.each<[string, boolean, number, Change, Change?]>([
    ['with nothing changed', false, Regular, {}],
    ['with another term', true, Regular, { duration: [0, 12] }],
    ['with another rate', true, Regular, { interest_rate_level: [0.1, 0] }],
    ['with another share', true, Regular, { diversification_c: 0.03 }],
    ['with another term, for Premium', false, Premium, { duration: [0, 12] }],
    ['with another share of a rating', true, Premium, limits({ max_part: 0.01 })],
    ['with another share of a rating, for Regular', false, Regular, limits({ max_part: 0.01 })],
    ['with a limit that was cleared', false, Ultra, limits({ max_part: '' })],
    ['with open rates in place of none', false, Ultra, limits({ interest_rate_level: [0, 0] })],
    ['with the Safe turned on', true, Regular, { safe_enabled: true }],
    ['with more in the Safe', false, Regular, { safe: 900 }],
    ['with Rentier turned on', true, Ultra, { rentier_enabled: true }],
    ['with Rentier turned off', false, Ultra, {}, { rentier_enabled: true }],
    ['with a larger minimum', true, Premium, minimum(20_000), minimum(15_000)],
    ['with a smaller minimum', false, Premium, minimum(10_000), minimum(15_000)],
    ["with the strategies' own minimum", false, Premium, minimum(100), minimum(50, false)],
    ['with purchases turned on', true, Regular, market({})],
    ['with purchases as before', false, Regular, market({}), market({})],
    ['with a higher lowest price', true, Regular, market({ min_price: '0,15' }), market({})],
    ['with a lower highest price', true, Regular, market({ max_price: 0.9 }), market({})],
    ['with a higher highest price', false, Regular, market({ max_price: 1.2 }), market({})],
    ['with other ratings to buy', true, Ultra, market({ risk_level: ['A', 'B'] }), market({})],
  ])('%s: %s', (_name, isEnded, type, change, before = {}) => {
    // `before` is laid over the saved values first and `change` over the result, so the two sides
    // differ only in what `change` names. The spread is shallow, which is why the helpers above
    // pass a nested object such as `market_loans` whole.
    const saved = { ...SAVED, ...before } as AutoInvestSettingsValues;
    const changed = { ...saved, ...change } as AutoInvestSettingsValues;
    expect(isAutoInvestSettingsUpdatesStrategy(type, saved, changed)).toBe(isEnded);
  });
});

const LIMIT = 'Значение не должно быть больше';

// The last column holds the form's other values, mainly the switch that a field depends on. 15
// 000.5 is refused as a minimum only when `min_invest` is enabled, and a highest price of 9 passes
// while purchases are off. Fractions are reported as percentages: 1.05 is 105 % and exceeds 100 %,
// 10 is 1000 % and exceeds 999,9 %, and '0,05' is 5 % and falls short of 10 %.
it.each<[string, unknown, string | undefined, object?]>([
  ['safe', '12 000,5', undefined],
  ['safe', 'много', 'Необходимо ввести корректное число'],
  ['rentier', -1, 'Значение должно быть положительным'],
  ['min_invest.amount', 15_000.5, 'Введите целое значение', { min_invest: { enabled: true } }],
  ['min_invest.amount', 15_000.5, undefined],
  ['safe_withdraw.part', 1.05, `${LIMIT} 100 %`, { safe_withdraw: { enabled: true } }],
  ['market_loans.min_ytm', 10, `${LIMIT} 999,9 %`, { market_loans: { enable: true } }],
  [
    'market_loans.min_price',
    '0,05',
    'Значение должно быть больше 10 %',
    { market_loans: { enable: true } },
  ],
  ['market_loans.max_price', 9, undefined],
])('the field %s with %s says: %s', async (field, value, message, others = {}) => {
  const { store } = await startStore({});
  // Has to come before the change of the field, as it sets the switches that decide whether the
  // value is checked.
  store.dispatch(autoInvestHandler.formInitialize(others));
  // The cast only satisfies the type checker; at run time the name may be a path such as
  // `market_loans.min_ytm`.
  store.dispatch(autoInvestHandler.formChangeField(field as 'safe', value));
  expect(selectField(store.getState(), autoInvestHandler.formName, field).error).toBe(message);
});

// The prices are compared as numbers even if one is still typed text: '1,2' is more than 1.1 and
// refused, whereas '1,10' equals 1.1 and is accepted.
it.each([
  ['1,2', 1.1, true],
  [0.9, '1,1', false],
  ['1,10', 1.1, false],
])('prices from %s to %s are refused: %s', async (min_price, max_price, isRefused) => {
  const { store } = await startStore({});
  // Fills the form anew on every call, so that the result with purchases on can't affect the one
  // with purchases off. The error is read from the form as a whole, since it concerns two fields
  // together.
  const message = (enable: boolean) => {
    const values = { market_loans: { ...MARKET, enable, min_price, max_price } };
    store.dispatch(autoInvestHandler.formInitialize(values as never));
    return selectFormStatus(store.getState(), autoInvestHandler.formName).error;
  };
  expect([message(true) !== undefined, message(false)]).toEqual([isRefused, undefined]);
});

/**
 * Filters the recorded requests again on each call, so a test can poll it inside `eventually`.
 */
const edits = () =>
  platform.current.requests.filter(({ path }) => path === '/invest/api/autoinvest/edit');
const countOf = (path: string) =>
  platform.current.requests.filter((request) => request.path === `/invest/api/${path}`).length;

/** Starts the app with the saved settings of the first account, which follows a strategy. */
async function start(account_type: number = Premium) {
  // Set before the store starts, so that the account information loaded below already carries this
  // type. The choice of warning depends on it.
  platform.current.world.accounts[0].info.account_type = account_type;
  const app = await startStore({});
  const { dispatch, getState } = app.store;
  dispatch(infoHandler.fetch());
  dispatch(autoInvestSettingsHandler.fetch());
  // Both have to be there before a test goes on: `save` builds on the loaded settings, and the
  // account type selects the rule for the end of a strategy.
  await app.until((state) => infoHandler.ready(state) && autoInvestSettingsHandler.ready(state));
  return {
    ...app,
    submit: (edit: AutoInvestEdit) => void dispatch(autoInvestHandler.submit(edit)),
    // Starts from the settings in the store, not from the form. What a test has entered with
    // `formChange` is sent only if it is passed here as well.
    save: (change: object) => {
      const values = { ...getAutoinvestSettings(getState())!, ...change };
      dispatch(autoInvestHandler.submit({ action: 'edit', values }));
    },
    form: () => autoInvestHandler.formValues(getState()),
    toasts: () => getToasts(getState()).map(({ title }) => title),
    // Compares with `false` strictly, so an undefined state doesn't pass for a finished
    // submission.
    isOver: () => autoInvestHandler.formSubmitting(getState()) === false,
  };
}

it('what the platform leaves out of the settings is filled in, also after a change', async () => {
  const { values } = platform.current.world.accounts[0].autoinvest;
  // Changed before `start`, so the first load already brings the gaps. `safe_enabled` is expected
  // to become true beside an amount of 12 000. C comes first in this list but last in the form,
  // which holds exactly the ratings of `ALL_AVAILABLE_RATINGS` in their order.
  Object.assign(values, {
    safe_enabled: undefined,
    safe: 12_000,
    rating_limits: [{ rating: 'C', max_part: 0.1 }, { rating: 'D' }, { rating: 'AAA' }],
  });
  const { form, submit, until } = await start();
  const expectWhole = () => {
    expect(form()?.safe_enabled).toBe(true);
    expect(form()?.rating_limits?.map(({ rating }) => rating)).toEqual(ALL_AVAILABLE_RATINGS);
    expect(form()?.rating_limits?.at(-1)?.max_part).toBe(0.1);
  };
  expectWhole();
  // With the reload failing, the second check sees what the answer to the change has left in the
  // state, not freshly loaded settings.
  platform.current.interfere('GET /invest/api/autoinvest/settings', { status: 500 });
  submit({ action: 'disable' });
  await until((state) => autoInvestHandler.selector(state));
  expectWhole();
});

it('settings that end the strategy wait for the investor, and then go out as numbers', async () => {
  const { store, until, save, isOver, toasts } = await start();
  const change = { rentier_enabled: true, rentier: '12 000,5' };
  save(change);
  await until(autoInvestStrategyWarningModalHandler.isOpen);
  store.dispatch(autoInvestStrategyWarningModalCancel());
  // Cancelling finishes the submission without a request or a toast, so the form can be submitted
  // again.
  expect([isOver(), toasts(), edits().length]).toEqual([true, [], 0]);
  expect(autoInvestStrategyWarningModalHandler.isOpen(store.getState())).toBe(false);

  save(change);
  // Follows the save without waiting, so the question has to be open by the time `save` returns.
  store.dispatch(autoInvestStrategyWarningModalConfirm());
  await eventually(isOver);
  expect(edits()[0]?.body).toMatchObject({ action: 'edit', values: { rentier: 12_000.5 } });
  expect(toasts()).toEqual(['Настройки автоинвестирования обновлены']);
});

it('an amount that was left unfinished keeps its saved value', async () => {
  const { store, submit, form, isOver } = await start();
  const { safe, market_loans } = getAutoinvestSettings(store.getState())!;
  // ',' and '-' are beginnings of numbers that can't be read as one. They fall back to the saved
  // amounts, while the switch changed along with them is still sent as false.
  const change = {
    safe_enabled: false,
    safe: ',',
    market_loans: { ...market_loans, min_ytm: '-' },
  };
  store.dispatch(autoInvestHandler.formChange(change as never));
  submit({ action: 'edit', values: form() as AutoInvestSettingsValues });
  await eventually(() => edits().length === 1 && isOver());
  expect(edits()[0]?.body).toMatchObject({ values: { safe_enabled: false, safe, market_loans } });
  expect(form()).toMatchObject({ safe_enabled: false, safe, market_loans });
});

it('the question before the end of the strategy never waits, or it would open over something else', async () => {
  const { store, until, save } = await start();
  platform.current.interfere('GET /invest/api/autoinvest/settings', { delay: 60_000 });
  // Taken before the states are cleared, so that `save` passes complete values even if the store
  // no longer holds the settings.
  const values = getAutoinvestSettings(store.getState());
  store.dispatch(clearGlobalFetchStates());
  save({ ...values, rentier_enabled: true });
  await until(autoInvestStrategyWarningModalHandler.isOpen);
  // Shows that the question opened while the settings were still not ready.
  expect(autoInvestSettingsHandler.ready(store.getState())).toBe(false);
});

it('an Ultra investor gets a warning of their own, and nobody one without a strategy', async () => {
  const { store, until, save, submit, isOver } = await start(Ultra);
  save({ rentier_enabled: true });
  await until(autoInvestRatingsWarningModalHandler.isOpen);
  store.dispatch(autoInvestRatingsWarningModalCancel());
  submit({ action: 'reset_strategy' });
  await until(autoInvestStrategyResetModalHandler.isOpen);
  store.dispatch(autoInvestStrategyResetModalCancel());
  expect(edits()).toEqual([]);

  // Without a strategy there is nothing to end, so the same change that raised a warning above now
  // goes out at once. The reload has to arrive first, or the app would still go by the former
  // strategy.
  platform.current.world.accounts[0].autoinvest.strategy = null;
  store.dispatch(autoInvestSettingsHandler.fetchUpdate());
  await until((state) => !autoInvestSettingsHandler.selector(state)?.strategy);
  save({ rentier_enabled: true });
  await eventually(() => edits().length === 1 && isOver());
});

it('a toast tells of every failure of the switch, which has no place for a message', async () => {
  const { submit, until, toasts } = await start();
  for (const edit of [
    { action: 'disable' },
    { action: 'set_strategy', strategy: 'aggressive' },
  ] as const) {
    platform.current.interfere('POST /invest/api/autoinvest/edit', { status: 404, times: 1 });
    submit(edit);
    await until((state) => autoInvestHandler.formError(state) === UNEXPECTED_FAILURE);
    // One entry is expected after the second failure too, so equal messages must not pile up.
    expect(toasts()).toEqual([UNEXPECTED_FAILURE]);
  }
});

it('a change that the platform has confirmed shows, even if the settings never come again', async () => {
  // Serves as the expected result: its fields are read again after every change, so the loop needs
  // no list of outcomes.
  const { autoinvest } = platform.current.world.accounts[0];
  const { store, countOf: count, submit, save, isOver } = await start();
  // Has no `times`, so it stays in force for all the changes below, and the state can only follow
  // from the answers to them.
  platform.current.interfere('GET /invest/api/autoinvest/settings', { lose: 'request' });
  // The order matters. The amount of 700 alone ends no strategy and needs no confirmation, but
  // turning Rentier on does. A strategy is then chosen again, so that the reset has one to ask
  // about.
  const changes = [
    () => submit({ action: 'disable' }),
    () => submit({ action: 'enable' }),
    () => submit({ action: 'set_strategy', strategy: 'aggressive' }),
    () => save({ rentier: 700 }),
    () => {
      save({ rentier_enabled: true });
      store.dispatch(autoInvestStrategyWarningModalConfirm());
    },
    () => submit({ action: 'set_strategy', strategy: 'balanced' }),
    () => {
      submit({ action: 'reset_strategy' });
      store.dispatch(autoInvestStrategyResetModalConfirm());
    },
  ];
  for (const [index, change] of changes.entries()) {
    change();
    // `count` comes from the app and counts actions, unlike the `countOf` of this file, which
    // counts requests. The number of successes grows by one per change, so an earlier success
    // can't end the wait.
    await eventually(() => count(autoInvestHandler.SUCCESS) === index + 1 && isOver());
    const { enabled, strategy, values } = autoInvestSettingsHandler.selector(store.getState())!;
    expect([enabled, strategy]).toEqual([autoinvest.enabled, autoinvest.strategy]);
    expect(values.rentier).toBe(autoinvest.values.rentier);
  }
  // The yield that was expected of the former strategy isn't that of the next one.
  expect(autoInvestSettingsHandler.selector(store.getState())?.expected_yield_rate_min).toBeFalsy();
});

it('a change loads what it may have changed once, also if its answer is lost', async () => {
  const { submit, until } = await start();
  const loads = () => ['account/details', 'autoinvest/settings', 'account/alerts'].map(countOf);
  submit({ action: 'disable' });
  await until((state) => autoInvestSettingsHandler.selector(state)?.enabled === false);
  // The settings are one ahead because `start` has loaded them once. The wait is needed since
  // `enabled` may change before the reloads have been sent.
  await eventually(() => loads().join() === '1,2,1');
  // The change is carried out, but the app doesn't learn of it from the answer. That `enabled`
  // turns true must therefore come from loading the settings again.
  platform.current.interfere('POST /invest/api/autoinvest/edit', { lose: 'answer', times: 1 });
  submit({ action: 'enable' });
  await until((state) => autoInvestSettingsHandler.selector(state)?.enabled === true);
  // Lets the last request finish before the final count. Two edits in total mean that the lost one
  // wasn't sent again.
  await answered(platform.current.requests.at(-1));
  expect(loads()).toEqual([2, 3, 2]);
  expect(edits()).toHaveLength(2);
});

describe('the form keeps what the investor has set', () => {
  const load = async ({ store, until }: Awaited<ReturnType<typeof start>>) => {
    store.dispatch(autoInvestSettingsHandler.fetchUpdate());
    await until((state) => autoInvestSettingsHandler.isFetching(state) === false);
  };
  // Changes the form only; nothing is sent to the platform.
  const set = (app: Awaited<ReturnType<typeof start>>, values: object) =>
    void app.store.dispatch(autoInvestHandler.formChange(values));

  it('while the settings are loaded again, also if others have changed on the platform', async () => {
    const app = await start();
    set(app, { safe: 700, rentier: 900 });
    await load(app);
    expect(app.form()).toMatchObject({ safe: 700, rentier: 900, risk_level: ['AAA+', 'B'] });
    const { values } = platform.current.world.accounts[0].autoinvest;
    // `rentier` changes on both sides and keeps the investor's 900, whereas `risk_level`, which
    // they haven't touched, follows the platform.
    Object.assign(values, { risk_level: ['A', 'C'], rentier: 50 });
    await load(app);
    expect(app.form()).toMatchObject({ safe: 700, rentier: 900, risk_level: ['A', 'C'] });
  });

  it('in a part of the settings of which the platform has changed the rest', async () => {
    const app = await start();
    const { values } = platform.current.world.accounts[0].autoinvest;
    // Clones the list so that `Object.assign` doesn't write into the state of the store. Ratings
    // that `change` doesn't name stay as they are.
    const limits = (change: Record<string, object>) =>
      structuredClone(app.form()!.rating_limits!).map((limit) =>
        Object.assign(limit, change[limit.rating]),
      );
    // Built before `set`, so it holds none of the investor's own changes.
    const theirs = limits({ AAA: { max_part: 0.02 }, BB: { max_part: 0.03 } });
    const market_loans = { ...app.form()!.market_loans!, enable: true };
    set(app, {
      rating_limits: limits({ BB: { max_duration: 12 }, C: { max_amount: '1 000' } }),
      market_loans: { ...app.form()!.market_loans!, min_ytm: '0,15' },
    });
    Object.assign(values, { rating_limits: theirs, market_loans });
    await load(app);
    const limitOf = (code: string) =>
      app.form()?.rating_limits?.find(({ rating }) => rating === code);
    expect(limitOf('AAA')).toMatchObject({ max_part: 0.02 });
    // The merge goes down to single fields of one rating: BB takes the share of 0.03 from the
    // platform and keeps the investor's 12.
    expect(limitOf('BB')).toMatchObject({ max_part: 0.03, max_duration: 12 });
    expect(limitOf('C')).toMatchObject({ max_amount: '1 000' });
    expect(app.form()?.market_loans).toEqual({ ...market_loans, min_ytm: '0,15' });
  });

  /** Keeps the answer to a change back until the returned function is called. */
  function holdAnswer() {
    let release = () => {};
    // The promise runs its callback at once, so `release` is already the real one when this
    // function returns.
    const hold = new Promise<void>((resolve) => (release = resolve));
    platform.current.interfere('POST /invest/api/autoinvest/edit', { hold });
    return () => release();
  }
  // Two loads are the one in `start` and the one after the change; only then has the form met the
  // new settings.
  const isSaved = (app: Awaited<ReturnType<typeof start>>) => () =>
    countOf('autoinvest/settings') === 2 && app.isOver();

  it('while a save is running', async () => {
    const app = await start();
    const release = holdAnswer();
    set(app, { safe: '1 200,5' });
    app.save({ safe: '1 200,5' });
    // Makes sure that the request has left, so the next change to the form falls within the save.
    await eventually(() => edits().length === 1);
    set(app, { rentier: 900 });
    release();
    await eventually(isSaved(app));
    // The saved amount turns from typed text into the number 1200.5, while `rentier` stays
    // although it was not part of the save.
    expect(app.form()).toMatchObject({ safe: 1200.5, rentier: 900 });
  });

  it('but takes none of the old settings for that, if it was opened again during a save', async () => {
    const app = await start();
    const release = holdAnswer();
    const old = app.form();
    set(app, { safe: 20_000 });
    app.save({ safe: 20_000 });
    await eventually(() => edits().length === 1);
    // Puts the values from before the save back, as opening the form again does. They must not
    // count as the investor's input, or the old amount would win over the 20 000 just saved.
    app.store.dispatch(autoInvestHandler.formInitialize(old));
    set(app, { rentier: 900 });
    release();
    await eventually(isSaved(app));
    expect(app.form()).toMatchObject({ safe: 20_000, rentier: 900 });
  });

  // The number is the `safe` expected at the end. The switch leaves the 700 entered earlier alone,
  // but a strategy or the defaults replace it with 0. What is entered during the request survives
  // in all three cases.
  it.each<[string, AutoInvestEdit, number]>([
    ['the switch, also from before', { action: 'disable' }, 700],
    ['a strategy', { action: 'set_strategy', strategy: 'aggressive' }, 0],
    ['the default settings', { action: 'set_default' }, 0],
  ])('while the platform answers to %s', async (_, edit, safe) => {
    const app = await start();
    const release = holdAnswer();
    set(app, { safe: 700 });
    app.submit(edit);
    await eventually(() => edits().length === 1);
    set(app, { rentier: 900 });
    release();
    await eventually(isSaved(app));
    expect(app.form()).toMatchObject({ safe, rentier: 900 });
    expect(edits()[0]?.body).toEqual(edit);
  });

  it('until they ask for the saved settings, but also what they set after that', async () => {
    const app = await start();
    set(app, { safe: 700 });
    const undo = platform.current.interfere('GET /invest/api/autoinvest/settings', { status: 500 });
    app.store.dispatch(renewAutoInvestSettings());
    await app.until((state) => autoInvestSettingsHandler.isFetching(state) === false);
    // A failed renewal must not discard the input, as there are no new values to put in its place.
    expect(app.form()?.safe).toBe(700);
    undo();
    app.store.dispatch(renewAutoInvestSettings());
    // Set while the renewal is still running, so it counts as newer than the request: `safe`
    // returns to the saved 0, but this stays.
    set(app, { rentier: 900 });
    await eventually(() => app.form()?.safe === 0);
    expect(app.form()?.rentier).toBe(900);
  });
});
