/*
 * Runs the account part of the store against a sandbox platform and checks what reaches the
 * outside: analytics, crash reports, clipboard, share sheet, store review and log. A typical test
 * starts a store, dispatches a handler's action, waits for a state or a recorded request, and then
 * compares. Tests can bend the platform's answers with `interfere`, which has to come before the
 * request concerned. Where nothing is supposed to happen, they first wait for an answer or for
 * `settled`, since an absence checked too early would prove nothing.
 */
import { setStringAsync } from 'expo-clipboard';
import { isAvailableAsync, requestReview } from 'expo-store-review';
import { Linking, Share } from 'react-native';

import { registerSessionCounter } from '#/api/client/session';
import { registerTokenProvider } from '#/api/client/token';
import { setCrashReportUser } from '#/platform/crashReports';
import { settings } from '#/settings';
import { EVENT, happen } from '#sandbox/world/events';
import { useClock } from '#test/clock';
import { answered, eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { logout } from '../auth';
import { AnalyticsInstanceRef, getEventsQueue } from '../events';
import { clearGlobalFetchStates, resetAccount } from '../framework';
import { getToasts } from '../framework/toasts';

import {
  accountGtmEventsHandler,
  accountHandler,
  alertsHandler,
  copyToClipboard,
  feedbackServiceSsoSignUpHandler,
  getAccountAlerts,
  getAccountInvestingMonthCount,
  getAppReviewDetails,
  getPersonalSharedSettings,
  getPhone,
  infoHandler,
  isQualificationLimitReached,
  notificationsV2Handler,
  shareBorrowerReferralLink,
  shareInvestorReferralLink,
  showAppReviewReminder,
  updatePersonalSharedSettings,
} from './';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn() }));
// The rest of the module stays real; just the call that names the user is replaced, so that its
// argument can be checked.
jest.mock('#/platform/crashReports', () => ({
  ...jest.requireActual('#/platform/crashReports'),
  setCrashReportUser: jest.fn(),
}));
jest.mock('expo-store-review', () => ({ isAvailableAsync: jest.fn(), requestReview: jest.fn() }));

const platform = useSandbox();
const clock = useClock();
const log = useLog();

/**
 * Kept while the file loads, before a test can blank it, so that `afterEach` has the original
 * value to put back.
 */
const { analyticsCounterId } = settings;
let share: jest.SpyInstance;
beforeEach(() => {
  // Resolves as if the investor had closed the share sheet, so no test waits for a real one.
  share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'dismissedAction' });
  jest.mocked(isAvailableAsync).mockResolvedValue(true);
});
// The analytics page, the session counter and `settings` live outside the store and would carry
// over into the next test. `clearAllMocks` forgets recorded calls but keeps implementations, so a
// test that depends on a mock's answer has to set it itself.
afterEach(() => {
  AnalyticsInstanceRef.current = undefined;
  registerSessionCounter(() => 0);
  settings.analyticsCounterId = analyticsCounterId;
  jest.clearAllMocks();
});

/**
 * Filters the record anew at each call, so it can be polled inside `eventually`. The path must
 * match in full; the query is kept apart from it.
 */
const requestsFor = (resource: string) =>
  platform.current.requests.filter(({ path }) => path === `/invest/api/account/${resource}`);

/** Starts the app and loads the data of the investor who is signed in. */
async function startSignedIn() {
  // Waits for the investor's info alone. Features, groups and events may still be under way
  // afterwards, so tests that need them wait once more.
  const app = await startStore({});
  app.store.dispatch(infoHandler.fetch());
  await app.until(infoHandler.ready);
  return app;
}

describe('when the data of the investor are loaded', () => {
  /** Opens the page of the web analytics, and returns the list of what it is told about the visit. */
  function openAnalytics() {
    const facts: object[] = [];
    // Both kinds of facts go into one list, which lets a test check their order across the two
    // methods. `void` drops the number that `push` returns.
    const note = (params: object) => void facts.push(params);
    AnalyticsInstanceRef.current = { hit: () => {}, setParams: note, setUserParams: note };
    return facts;
  }

  it('the web analytics learn who the investor is, their groups, and the events from the platform', async () => {
    const facts = openAnalytics();
    const { store, until } = await startSignedIn();
    // The info being ready doesn't mean that the platform's events have come, so the filled queue
    // serves as the signal to compare.
    await until((state) => getEventsQueue(state).length > 0);
    // `toEqual` on the whole list fixes the order too, and fails on any additional fact.
    expect(facts).toEqual([
      { features: ['bonus-menu', 'waitings-interest-rate', 'cashback-edit'] },
      {
        UserType: 'investor',
        UserID: 'investor_1017',
        AccountType: 'investor-Premium',
        AppVersion: settings.appVersion,
        CashbackAlertType: 1,
      },
      { groups: ['premium'] },
    ]);
    expect(getEventsQueue(store.getState())).toEqual([{ name: 'investor-premium' }]);
  });

  it('empty facts are left out, and a failing analytics page does no harm', async () => {
    const [account] = platform.current.world.accounts;
    // Changed in the sandbox's world before the app starts, so the first answers already carry the
    // empty lists.
    account.features = [];
    account.gtm.groups = [];
    const setParams = jest.fn();
    // Throws in the middle of reporting. The queue must fill all the same, which shows that the
    // error doesn't stop the rest of the work.
    const setUserParams = jest.fn(() => {
      throw new Error('The page is gone');
    });
    AnalyticsInstanceRef.current = { hit: () => {}, setParams, setUserParams };
    const { until } = await startSignedIn();
    await until((state) => getEventsQueue(state).length > 0);
    // Without features and groups, one of the three facts of the test above is left: the
    // investor's own record. Hence one call here and none of `setParams`.
    expect(setUserParams).toHaveBeenCalledTimes(1);
    expect(setParams).not.toHaveBeenCalled();
  });

  it('only the crash reports learn about the investor in a build without web analytics', async () => {
    // Changes the shared settings object itself, and does so before the store starts, so the app
    // sees a build without a counter.
    settings.analyticsCounterId = '';
    const facts = openAnalytics();
    await startSignedIn();
    await eventually(() => requestsFor('features').length > 0);
    // The features have been answered by now, so an empty list means that the facts were held
    // back, not that they were still to come.
    await answered(requestsFor('features')[0]);
    expect(facts).toEqual([]);
    // The groups serve the analytics, so without a counter they aren't even requested.
    expect(requestsFor('gtm_groups')).toEqual([]);
    expect(setCrashReportUser).toHaveBeenCalledWith({
      id: 'investor_1017',
      email: 'orlova@example.org',
      username: 'Орлова Марина Сергеевна',
    });
  });

  it('the web analytics hear nothing of an investor whom another one has followed meanwhile', async () => {
    const facts = openAnalytics();
    let session = 1;
    // The closure reads `session` at each call, so raising the variable later is enough to tell
    // the app that another session has begun.
    registerSessionCounter(() => session);
    const { store, until } = await startStore({});
    // `times: 1` holds back just the first investor's features. Their answer arrives late, while
    // the second investor's request isn't delayed.
    platform.current.interfere('GET /invest/api/account/features', { delay: 50, times: 1 });
    store.dispatch(infoHandler.fetch());
    await eventually(() => requestsFor('features').length > 0);

    // The session number and the token change before the reset and the new load, so that load
    // already runs as account 2042. With the old token it would bring back the first investor.
    session = 2;
    const { access } = platform.current.world.signIn(2042);
    registerTokenProvider(async () => access);
    store.dispatch(resetAccount());
    store.dispatch(infoHandler.fetch());
    await until(accountGtmEventsHandler.ready);
    await eventually(() => facts.length > 0);
    // Leaves time for the held-back answer to do its harm. If it were still used, the first
    // investor's features would appear as a second entry.
    await settled();
    expect(facts).toEqual([expect.objectContaining({ UserID: 'investor_2042' })]);
  });

  it('a load that fails is one error for the log, not two', async () => {
    const { store } = await startStore({});
    // Without `times` the fault isn't limited to one request, so a repeated attempt would meet it
    // too.
    platform.current.interfere('GET /invest/api/account/features', { status: 500 });
    store.dispatch(infoHandler.fetch());
    await eventually(() => requestsFor('features').length > 0);
    await answered(requestsFor('features')[0]);
    expect(log.filter(({ level }) => level === 'error')).toHaveLength(1);
  });

  // The last column is the session number after the cut. The PIN and the sign-out leave it at 1,
  // so in those rows a changed number can't be what keeps the log quiet. The actions are wrapped
  // in functions so that each is made inside its own test.
  it.each([
    ['the PIN', () => clearGlobalFetchStates(), 1],
    ['a sign-out', () => logout(), 1],
    ['a change of account', () => resetAccount(), 2],
  ])('a load that is cut off by %s is no error for the log', async (_, cut, nextSession) => {
    let session = 1;
    registerSessionCounter(() => session);
    const { store } = await startStore({});
    // The delay keeps the request open long enough for the cut to fall in the middle of it.
    platform.current.interfere('GET /invest/api/account/features', { delay: 50 });
    store.dispatch(infoHandler.fetch());
    await eventually(() => requestsFor('features').length > 0);
    session = nextSession;
    store.dispatch(cut());
    // An error could be logged once the late answer is in, so the log is read after that.
    await answered(requestsFor('features')[0]);
    expect(log.filter(({ level }) => level === 'error')).toEqual([]);
  });
});

it('no toast lies over the screen if the data of the investor get lost', async () => {
  const { store, until } = await startStore({});
  platform.current.interfere('GET /invest/api/account/info', { lose: 'request' });
  store.dispatch(infoHandler.fetch());
  await until(infoHandler.isError);
  expect(getToasts(store.getState())).toEqual([]);
});

it('the investor stays known while their data are loaded again, and is forgotten after a sign-out', async () => {
  const { store } = await startSignedIn();
  // Clears the states of the loads, and no new load follows. The settings written next and the
  // phone number must therefore work from what was kept.
  store.dispatch(clearGlobalFetchStates());
  store.dispatch(updatePersonalSharedSettings({ isPriceChartClosed: true }));
  expect(getPersonalSharedSettings(store.getState())).toEqual({ isPriceChartClosed: true });
  expect(getPhone(store.getState())).toBe('79160000017');

  // Unlike the clearing above, a sign-out has to remove both the settings and the phone number.
  store.dispatch(logout());
  expect(getPersonalSharedSettings(store.getState())).toEqual({});
  expect(getPhone(store.getState())).toBeUndefined();
});

// Counts full months: from 15 March 2025 to 14 March 2026 the twelfth is a day short, which gives
// 11. A missing or unreadable start counts as 0, not as `NaN`.
it.each([
  { who: 'who began a year ago', start: '2025-03-15', now: '2026-03-15', months: 12 },
  {
    who: 'who began a day less than a year ago',
    start: '2025-03-15',
    now: '2026-03-14',
    months: 11,
  },
  { who: 'who has not begun yet', start: undefined, now: '2026-03-14', months: 0 },
  { who: 'whose first date makes no sense', start: 'soon', now: '2026-03-14', months: 0 },
])('an investor $who has invested for $months months', async ({ start, now, months }) => {
  const { store } = await startStore({});
  // A date with a time but no zone is read as local time, so the day is the one in `now` wherever
  // the test runs.
  jest.setSystemTime(new Date(`${now}T12:00`));
  // `as never` gets the partial data past the type check: the start date is all that this count is
  // given.
  store.dispatch(accountHandler.update({ data: { summary: { start_date: start } } as never }));
  expect(getAccountInvestingMonthCount(store.getState())).toBe(months);
});

// With a start at 12:00, the twelfth month is half an hour short at 11:30, which gives 11, and
// complete at 12:30, which gives 12.
it('a month is over as soon as its day and time have come', async () => {
  const { store } = await startStore({});
  const data = { summary: { start_date: '2025-03-15T12:00' } };
  store.dispatch(accountHandler.update({ data: data as never }));
  const months = ['11:30', '12:30'].map((time) => {
    jest.setSystemTime(new Date(`2026-03-15T${time}`));
    // Writes a different error each time, so the state changes between the two readings. From an
    // unchanged state, a selector that caches its result would repeat the first number.
    store.dispatch(accountHandler.update({ error: time }));
    return getAccountInvestingMonthCount(store.getState());
  });
  expect(months).toEqual([11, 12]);
});

/**
 * Meets every condition for a limit that is used up. The rows below each change one field of it,
 * so each shows that its condition counts by itself.
 */
const LIMIT_USED_UP = { wizard: true, limit: 600_000, limit_left: 0, passed: false };

it.each([
  ['reached when nothing of it is left', LIMIT_USED_UP, true],
  ['not reached while a rouble of it is left', { ...LIMIT_USED_UP, limit_left: 1 }, false],
  ['not reached by an investor who has none', { ...LIMIT_USED_UP, limit: 0 }, false],
  ['not reached by a qualified investor', { ...LIMIT_USED_UP, passed: true }, false],
  ['not reached before the identification is done', { ...LIMIT_USED_UP, wizard: false }, false],
  ['unknown while the qualification is', undefined, undefined],
])('the yearly limit is %s', (_, qualification, isReached) => {
  // The last row expects `undefined`, not `false`: callers can tell "not known yet" from "not
  // reached".
  expect(isQualificationLimitReached(qualification)).toBe(isReached);
});

describe('copying a text', () => {
  it.each([
    ['the given words', 'Код успешно скопирован!', 'Код успешно скопирован!'],
    ['the usual words', undefined, 'Успешно скопировано!'],
  ])('says in %s that it is done', async (_, successMessage, title) => {
    // The clipboard answers with a boolean, and `true` is what leads to the toast; the next group
    // covers the other answers.
    jest.mocked(setStringAsync).mockResolvedValue(true);
    const { store, until } = await startStore({});
    store.dispatch(copyToClipboard({ data: 'INV1017', successMessage }));
    await until((state) => getToasts(state).length > 0);
    expect(getToasts(store.getState())[0]).toMatchObject({ title, type: 'success' });
    expect(setStringAsync).toHaveBeenCalledWith('INV1017');
    expect(share).not.toHaveBeenCalled();
  });

  // A `false` and a rejection must end alike. The rejected promise is made when the mock is
  // called, not when the table is built, so it can't go unhandled before its test.
  it.each([
    ['refuses', () => Promise.resolve(false)],
    ['fails', () => Promise.reject(new Error('No clipboard'))],
  ])('opens the share sheet instead when the clipboard %s', async (_, answer) => {
    jest.mocked(setStringAsync).mockImplementation(answer);
    const { store } = await startStore({});
    store.dispatch(copyToClipboard({ data: 'INV1017' }));
    await eventually(() => share.mock.calls.length > 0);
    expect(share.mock.calls[0][0]).toMatchObject({ message: 'INV1017' });
    // A toast of success would be untrue here, as the text never got to the clipboard.
    expect(getToasts(store.getState())).toEqual([]);
  });

  it('does nothing if it is empty', async () => {
    const { store } = await startStore({});
    store.dispatch(copyToClipboard({ data: '' }));
    // An ignored action leaves no sign to wait for, so the test lets pending work finish and then
    // looks for traces.
    await settled();
    expect(setStringAsync).not.toHaveBeenCalled();
    expect(getToasts(store.getState())).toEqual([]);
  });
});

describe('a referral link', () => {
  // Both links must equal those in the sandbox's account details, from which the app takes them.
  const INVESTOR_LINK = 'https://invest.example/registration?partner=1017';
  const BORROWER_LINK = 'https://borrow.example/request?partner=1017';
  const PLATFORM = 'Tolvaro - Инвестиционная платформа';

  it.each([
    {
      name: 'for investors is shared with the promo code',
      shareLink: shareInvestorReferralLink,
      promoCode: 'INV1017',
      url: INVESTOR_LINK,
      message: `${PLATFORM}, Промокод: INV1017. ${INVESTOR_LINK}`,
    },
    {
      name: 'for investors is shared alone if there is no promo code',
      shareLink: shareInvestorReferralLink,
      promoCode: '',
      url: INVESTOR_LINK,
      message: `${PLATFORM} (${INVESTOR_LINK})`,
    },
    {
      name: 'for borrowers is shared without the promo code',
      shareLink: shareBorrowerReferralLink,
      promoCode: 'INV1017',
      url: BORROWER_LINK,
      message: `${PLATFORM} (${BORROWER_LINK})`,
    },
  ])('$name', async ({ shareLink, promoCode, url, message }) => {
    const { store, until } = await startStore({});
    store.dispatch(accountHandler.fetch());
    await until(accountHandler.ready);
    const data = accountHandler.selector(store.getState());
    // Replaces just the promo code in the loaded details, so the links stay as the platform sent
    // them. `data &&` covers the type's case of nothing loaded.
    store.dispatch(accountHandler.update({ data: data && { ...data, referral_code: promoCode } }));
    store.dispatch(shareLink());
    await eventually(() => share.mock.calls.length > 0);
    expect(share).toHaveBeenCalledWith(
      { message, title: PLATFORM, url },
      { dialogTitle: 'Поделиться реферальной ссылкой', subject: PLATFORM },
    );
  });

  it('is not shared if the platform has none', async () => {
    // Answers successfully but without links, so this tests the missing link and not a failed
    // load.
    platform.current.interfere('GET /invest/api/account/details', {
      body: { status: 'OK', data: { referral_links: {} } },
    });
    const { store, until } = await startStore({});
    // No test code loads the details here: sharing does so by itself, or the wait for `ready`
    // below would not end.
    store.dispatch(shareInvestorReferralLink());
    await until(accountHandler.ready);
    await settled();
    expect(share).not.toHaveBeenCalled();
  });
});

describe('the request for a review in the store', () => {
  // In seconds, like the stored time of the last reminder: 10 × 24 × 60 × 60.
  const TEN_DAYS = 864_000;
  const reviewLog = () =>
    log.map(({ message }) => message).filter((line) => /App:review/.test(line));

  it('comes when more than ten days have passed since the last one, or since the first start', async () => {
    const { store } = await startSignedIn();
    /** Lets the app ask for a review if one is due, and returns the time from which the next ten days count. */
    const remind = async () => {
      // A reminder leaves either a line in the log or a call for the review. Counting both lets
      // one wait serve either outcome.
      const countSigns = () => reviewLog().length + jest.mocked(requestReview).mock.calls.length;
      const before = countSigns();
      store.dispatch(showAppReviewReminder());
      await eventually(() => countSigns() > before);
      // The sign may come before the new time is stored, so the rest is awaited before the time is
      // read.
      await settled();
      return getAppReviewDetails(store.getState()).last_remind_ts;
    };
    // The first start just begins the count: it stores the present second and asks for nothing.
    const firstTime = await remind();
    expect(firstTime).toBe(Math.floor(Date.now() / 1000));
    expect(reviewLog()).toEqual(['[App:review] show after 10 days']);

    // Exactly ten days later, 0.0 days are left, yet the request isn't due: the limit must be
    // passed, not merely reached. `setSystemTime` takes milliseconds, hence the factor.
    jest.setSystemTime((Number(firstTime) + TEN_DAYS) * 1000);
    expect(await remind()).toBe(firstTime);
    expect(reviewLog()[1]).toBe('[App:review] show after 0.0 days');
    expect(requestReview).not.toHaveBeenCalled();

    // One second more is enough. The stored time moves to `firstTime` + 864,001, from which the
    // next ten days count.
    clock.pass(1);
    expect(await remind()).toBe(Number(firstTime) + TEN_DAYS + 1);
    expect(requestReview).toHaveBeenCalledTimes(1);
  });

  it('comes at once if the investor wants it, and counts even if the phone fails to show it', async () => {
    // The phone's failure must not undo the reminder: its time is stored all the same, and the
    // failure appears in the log once.
    jest.mocked(requestReview).mockRejectedValue(new Error('No store'));
    const { store, until } = await startSignedIn();
    store.dispatch(showAppReviewReminder({ forced: true }));
    await until((state) => getAppReviewDetails(state).last_remind_ts);
    expect(requestReview).toHaveBeenCalledTimes(1);
    expect(log.filter(({ level }) => level === 'error')).toHaveLength(1);
  });
});

it('the alerts suit this version and store, and there are none if the platform refuses them', async () => {
  const { store, until } = await startStore({});
  store.dispatch(alertsHandler.fetch());
  await until(alertsHandler.ready);
  expect(requestsFor('alerts')[0]?.query).toEqual({
    platform: 'ios',
    version: settings.appVersion,
  });
  expect(getAccountAlerts(store.getState()).length).toBeGreaterThan(0);

  // The refusal is in the body's `status`, with no HTTP status set, so the handler has to look
  // into the body to find the error.
  platform.current.interfere('GET /invest/api/account/alerts', {
    body: { status: 'error', error: 'Не сегодня' },
  });
  store.dispatch(alertsHandler.fetchUpdate());
  await until(alertsHandler.isError);
  // The earlier load did bring alerts, so the empty list shows that old ones aren't kept after a
  // refusal.
  expect(getAccountAlerts(store.getState())).toEqual([]);
});

it('the feedback service opens with the investor signed in, and the store keeps no key to it', async () => {
  // Keeps the test from leaving the app, and records the address for the check below.
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { store, countOf } = await startStore({});
  store.dispatch(feedbackServiceSsoSignUpHandler.submit({}));
  await eventually(() => countOf(feedbackServiceSsoSignUpHandler.SUCCESS) > 0);
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/^https:.*ticket=/));
  // The key travels in the address as `ticket`, so that word in the serialised account state would
  // mean that the address was kept.
  expect(JSON.stringify(store.getState().account)).not.toContain('ticket');
});

it("an event that others have caused brings the new balance, and the investor's own order none twice", async () => {
  const { store, until } = await startStore({});
  const [investor] = platform.current.world.accounts;
  const { fetchUpdate, isFetching } = notificationsV2Handler;
  /** Loads the events, and waits until the balance was requested so many times, and for any further request. */
  const loadEvents = async (count: number) => {
    store.dispatch(fetchUpdate());
    await until((state) => !isFetching(state));
    await eventually(() => requestsFor('details').length >= count);
    await until((state) => !accountHandler.isFetching(state));
    await settled();
    return requestsFor('details').length;
  };
  store.dispatch(accountHandler.fetch());
  // The balance was requested once, by the line above; neither the first load of events nor a
  // repeated one may add a request. Array items are evaluated in order, so the second load starts
  // after the first has ended.
  expect([await loadEvents(1), await loadEvents(1)]).toEqual([1, 1]);

  happen(investor, { event_type: EVENT.sale, income: 500 });
  expect(await loadEvents(2)).toBe(2);
  const { free } = investor.money;
  // A second request isn't enough by itself: the store must end up with the same free money as the
  // sandbox's account.
  await until((state) => accountHandler.selector(state)?.balance?.free === free);

  happen(investor, { event_type: EVENT.sale, income: 500 });
  // Here the app reloads the balance itself after the event, as it does for the investor's own
  // order. That is the third request, and loading the events afterwards, even twice, must leave it
  // at 3.
  store.dispatch(accountHandler.fetchUpdate());
  expect([await loadEvents(3), await loadEvents(3)]).toEqual([3, 3]);
});
