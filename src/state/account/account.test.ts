import { setStringAsync } from 'expo-clipboard';
import { isAvailableAsync, requestReview } from 'expo-store-review';
import { Linking, Share } from 'react-native';

import { registerSessionCounter } from '#/api/client/session';
import { registerTokenProvider } from '#/api/client/token';
import { setCrashReportUser } from '#/platform/crashReports';
import { settings } from '#/settings';
import { useClock } from '#test/clock';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { AnalyticsInstanceRef, eventsQueueHandler } from '../events';
import { resetAccount } from '../framework';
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
  infoHandler,
  isQualificationLimitReached,
  shareBorrowerReferralLink,
  shareInvestorReferralLink,
  showAppReviewReminder,
} from './';

jest.mock('expo-clipboard', () => ({ setStringAsync: jest.fn() }));
jest.mock('#/platform/crashReports', () => ({
  ...jest.requireActual('#/platform/crashReports'),
  setCrashReportUser: jest.fn(),
}));
jest.mock('expo-store-review', () => ({ isAvailableAsync: jest.fn(), requestReview: jest.fn() }));

const platform = useSandbox();
const clock = useClock();
const log = useLog();
const settled = () => new Promise((resolve) => setTimeout(resolve, 30));

const { analyticsCounterId } = settings;
let share: jest.SpyInstance;
beforeEach(() => {
  share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'dismissedAction' });
  jest.mocked(isAvailableAsync).mockResolvedValue(true);
});
afterEach(() => {
  AnalyticsInstanceRef.current = undefined;
  registerSessionCounter(() => 0);
  settings.analyticsCounterId = analyticsCounterId;
  jest.clearAllMocks();
});

const asked = (path: string) =>
  platform.current.requests.filter((request) => request.path === `/invest/api/account/${path}`);

/** An app that knows who is signed in. */
async function start() {
  const app = await startStore({});
  app.store.dispatch(infoHandler.fetch());
  await app.until(infoHandler.ready);
  return app;
}

describe('a load of the account info', () => {
  function listen() {
    const told: object[] = [];
    const take = (params: object) => void told.push(params);
    AnalyticsInstanceRef.current = { hit: () => {}, setParams: take, setUserParams: take };
    return told;
  }

  it('tells the web analytics who the investor is, their groups, and what the server wants it to hear', async () => {
    const told = listen();
    const { store, until } = await start();
    await until((state) => eventsQueueHandler.selector(state).queue.length > 0);
    expect(told).toEqual([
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
    expect(eventsQueueHandler.selector(store.getState()).queue).toEqual([
      { name: 'investor-premium' },
    ]);
  });

  it('leaves out what there is nothing of, and lives through a page that fails', async () => {
    const [account] = platform.current.world.accounts;
    account.features = [];
    account.gtm.groups = [];
    const setParams = jest.fn();
    const setUserParams = jest.fn(() => {
      throw new Error('The page is gone');
    });
    AnalyticsInstanceRef.current = { hit: () => {}, setParams, setUserParams };
    const { until } = await start();
    await until((state) => eventsQueueHandler.selector(state).queue.length > 0);
    expect(setUserParams).toHaveBeenCalledTimes(1);
    expect(setParams).not.toHaveBeenCalled();
  });

  it('tells only the crash reports in a build without web analytics', async () => {
    settings.analyticsCounterId = '';
    const told = listen();
    await start();
    await eventually(() => asked('features')[0]?.status === 200);
    await settled();
    expect(told).toEqual([]);
    expect(asked('gtm_groups')).toEqual([]);
    expect(setCrashReportUser).toHaveBeenCalledWith({
      id: 'investor_1017',
      email: 'orlova@example.org',
      username: 'Орлова Марина Сергеевна',
    });
  });

  it('tells nothing of an investor who was followed by another meanwhile', async () => {
    const told = listen();
    let session = 1;
    registerSessionCounter(() => session);
    const { store, until } = await startStore({});
    platform.current.interfere('GET /invest/api/account/features', { delay: 50, times: 1 });
    store.dispatch(infoHandler.fetch());
    await eventually(() => asked('features').length > 0);

    session = 2;
    const { access } = platform.current.world.signIn(2042);
    registerTokenProvider(async () => access);
    store.dispatch(resetAccount());
    store.dispatch(infoHandler.fetch());
    await until(accountGtmEventsHandler.ready);
    await settled();
    expect(told).toEqual([expect.objectContaining({ UserID: 'investor_2042' })]);
  });
});

it.each([
  [undefined, '2026-03-14T12:00', 0],
  ['soon', '2026-03-14T12:00', 0],
  ['2025-03-15', '2026-03-14T12:00', 11],
  ['2025-03-15', '2026-03-15T12:00', 12],
])('who began on %s has invested by %s for %i months', async (start_date, now, months) => {
  const { store } = await startStore({});
  jest.setSystemTime(new Date(now));
  store.dispatch(accountHandler.update({ data: { summary: { start_date } } as never }));
  expect(getAccountInvestingMonthCount(store.getState())).toBe(months);
});

const USED_UP = { wizard: true, limit: 600_000, limit_left: 0, passed: false };
it.each([
  [USED_UP, true],
  [{ ...USED_UP, limit_left: 1 }, false],
  [{ ...USED_UP, limit: 0 }, false],
  [{ ...USED_UP, passed: true }, false],
  [{ ...USED_UP, wizard: false }, false],
  [undefined, undefined],
])('the limit of %j is reached: %s', (qualification, isReached) => {
  expect(isQualificationLimitReached(qualification)).toBe(isReached);
});

describe('copying a text', () => {
  it.each([
    ['Код успешно скопирован!', 'Код успешно скопирован!'],
    [undefined, 'Успешно скопировано!'],
  ])('says that it is done', async (successMessage, title) => {
    jest.mocked(setStringAsync).mockResolvedValue(true);
    const { store, until } = await startStore({});
    store.dispatch(copyToClipboard({ data: 'INV1017', successMessage }));
    await until((state) => getToasts(state).length > 0);
    expect(getToasts(store.getState())[0]).toMatchObject({ title, type: 'success' });
    expect(setStringAsync).toHaveBeenCalledWith('INV1017');
    expect(share).not.toHaveBeenCalled();
  });

  it.each([
    ['refuses', () => Promise.resolve(false)],
    ['fails', () => Promise.reject(new Error('No clipboard'))],
  ])('offers to send it when the clipboard %s', async (_, answer) => {
    jest.mocked(setStringAsync).mockImplementation(answer);
    const { store } = await startStore({});
    store.dispatch(copyToClipboard({ data: 'INV1017' }));
    await eventually(() => share.mock.calls.length > 0);
    expect(share.mock.calls[0][0]).toMatchObject({ message: 'INV1017' });
    expect(getToasts(store.getState())).toEqual([]);
  });

  it('does nothing with an empty one', async () => {
    const { store } = await startStore({});
    store.dispatch(copyToClipboard({ data: '' }));
    await settled();
    expect(setStringAsync).not.toHaveBeenCalled();
    expect(getToasts(store.getState())).toEqual([]);
  });
});

describe('a link that brings somebody', () => {
  const INVESTOR = 'https://invest.example/registration?partner=1017';
  const BORROWER = 'https://borrow.example/request?partner=1017';
  const PLATFORM = 'Tolvaro - Инвестиционная платформа';

  it.each([
    [shareInvestorReferralLink, 'INV1017', INVESTOR, `${PLATFORM}, Промокод: INV1017. ${INVESTOR}`],
    [shareInvestorReferralLink, '', INVESTOR, `${PLATFORM} (${INVESTOR})`],
    [shareBorrowerReferralLink, 'INV1017', BORROWER, `${PLATFORM} (${BORROWER})`],
  ])('is shared: %#', async (shareLink, referral_code, url, message) => {
    const { store, until } = await startStore({});
    store.dispatch(accountHandler.fetch());
    await until(accountHandler.ready);
    const data = accountHandler.selector(store.getState());
    store.dispatch(accountHandler.update({ data: data && { ...data, referral_code } }));
    store.dispatch(shareLink());
    await eventually(() => share.mock.calls.length > 0);
    expect(share).toHaveBeenCalledWith(
      { message, title: PLATFORM, url },
      { dialogTitle: 'Поделиться реферальной ссылкой', subject: PLATFORM },
    );
  });

  it('is not shared when the server has none', async () => {
    platform.current.interfere('GET /invest/api/account/details', {
      body: { status: 'OK', data: { referral_links: {} } },
    });
    const { store, until } = await startStore({});
    store.dispatch(shareInvestorReferralLink());
    await until(accountHandler.ready);
    await settled();
    expect(share).not.toHaveBeenCalled();
  });
});

describe('the reminder of a review', () => {
  const TEN_DAYS = 864_000;
  const lines = () => log.map(({ message }) => message).filter((line) => /App:review/.test(line));

  it('asks every ten days, and not on the first of them', async () => {
    const { store } = await start();
    const remind = async () => {
      store.dispatch(showAppReviewReminder());
      await settled();
      return getAppReviewDetails(store.getState()).last_remind_ts;
    };
    const first = await remind();
    expect(first).toBe(Math.floor(Date.now() / 1000));
    expect(lines()).toEqual(['[App:review] show after 10 days']);

    jest.setSystemTime((Number(first) + TEN_DAYS) * 1000);
    expect(await remind()).toBe(first);
    expect(lines()[1]).toBe('[App:review] show after 0.0 days');
    expect(requestReview).not.toHaveBeenCalled();

    clock.pass(1);
    expect(await remind()).toBe(Number(first) + TEN_DAYS + 1);
    expect(requestReview).toHaveBeenCalledTimes(1);
  });

  it('asks at once when the investor wants it, and counts also when the phone fails', async () => {
    jest.mocked(requestReview).mockRejectedValue(new Error('No store'));
    const { store, until } = await start();
    store.dispatch(showAppReviewReminder({ forced: true }));
    await until((state) => getAppReviewDetails(state).last_remind_ts);
    expect(requestReview).toHaveBeenCalledTimes(1);
    expect(log.filter(({ level }) => level === 'error')).toHaveLength(1);
  });
});

it('asks for the alerts of this version and store; a refusal leaves none', async () => {
  const { store, until } = await startStore({});
  store.dispatch(alertsHandler.fetch());
  await until(alertsHandler.ready);
  expect(asked('alerts')[0]?.query).toEqual({ platform: 'ios', version: settings.appVersion });
  expect(getAccountAlerts(store.getState()).length).toBeGreaterThan(0);

  platform.current.interfere('GET /invest/api/account/alerts', {
    body: { status: 'error', error: 'Не сегодня' },
  });
  store.dispatch(alertsHandler.fetchUpdate());
  await until(alertsHandler.isError);
  expect(getAccountAlerts(store.getState())).toEqual([]);
});

it('opens the feedback service signed in, and keeps no key to it', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { store, countOf } = await startStore({});
  store.dispatch(feedbackServiceSsoSignUpHandler.submit({}));
  await eventually(() => countOf(feedbackServiceSsoSignUpHandler.SUCCESS) > 0);
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/^https:.*ticket=/));
  expect(JSON.stringify(store.getState().account)).not.toContain('ticket');
});
