import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { BadgeCompleteType, BadgeStatus, type BadgeOverview } from '#/api/app';
import * as phone from '#/platform/notifications';
import { eventually, startStore, useLog, useSandbox } from '#test/testStore';

import { infoHandler } from '../account';
import { getEventsQueue } from '../events';

import {
  badgesConfigurationHandler,
  badgesMarkAsSeenFormHandler,
  evaluateBadgesCountForPath,
  useBadgeCount,
} from './';

const { ACTIVE, SEEN, DONE } = BadgeStatus;
const { TO_SEE, TO_DONE } = BadgeCompleteType;
const STRATEGIES = 'settings/autoinvest/strategies';

const overviewOf = (...badges: [string, BadgeCompleteType, BadgeStatus][]): BadgeOverview => ({
  active_count: badges.length,
  configurations: badges.map(([path, complete_type, status], index) => ({
    id: index + 1,
    complete_type,
    path,
    status,
  })),
});

it.each([
  ['home/*', 1],
  ['HOME/*', 1],
  ['settings/*', 2],
  ['settings/autoinvest*', 1],
  ['settings/qualification', 1],
  ['settings', 0],
  ['settings/documents', 0],
  ['old/*', 0],
  ['', 0],
])('at %j there are %d', (path, count) => {
  const overview = overviewOf(
    ['home/cashback', TO_SEE, ACTIVE],
    [STRATEGIES, TO_SEE, ACTIVE],
    ['settings/qualification', TO_DONE, SEEN],
    ['old/seen', TO_SEE, SEEN],
    ['old/done', TO_DONE, DONE],
  );
  expect(evaluateBadgesCountForPath(path, overview)).toBe(count);
  expect(evaluateBadgesCountForPath(path, null)).toBe(0);
});

describe('on the phone', () => {
  const platform = useSandbox();
  useLog();
  const icon: number[] = [];
  beforeEach(() => {
    icon.length = 0;
    jest.spyOn(phone, 'setIconBadge').mockImplementation(async (count) => icon.push(count) > 0);
  });
  afterEach(() => void jest.useRealTimers());

  async function openBadges() {
    const app = await startStore({});
    app.store.dispatch(infoHandler.fetch());
    await app.until(badgesConfigurationHandler.selector);
    await eventually(() => icon.length > 0);
    // The last thing that an account's load sets off; it would go on after the test.
    await app.until((state) => getEventsQueue(state).length > 0);
    const wrapper = ({ children }: { children: ReactNode }) => (
      <Provider store={app.store}>{children}</Provider>
    );
    const show = (path: string, markSeen?: boolean) =>
      renderHook(() => useBadgeCount(path, markSeen), { wrapper });
    return { ...app, show };
  }

  it('counts down once a badge was on the screen for 5 seconds', async () => {
    const { store, countOf, show } = await openBadges();
    const reports = () => countOf(badgesMarkAsSeenFormHandler.SUBMIT);
    const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
    jest.useFakeTimers();

    const menu = show('settings/*');
    show(STRATEGIES, false);
    show(STRATEGIES).unmount();
    show('nowhere');
    wait(10_000);
    expect(reports()).toBe(0);

    const strategies = show(STRATEGIES);
    expect([menu.result.current, strategies.result.current]).toEqual([2, 1]);
    wait(4999);
    const data = { ...badgesConfigurationHandler.selector(store.getState())! };
    act(() => void store.dispatch(badgesConfigurationHandler.update({ data })));
    wait(4999);
    expect(reports()).toBe(0);
    wait(1);
    expect(reports()).toBe(1);

    jest.useRealTimers();
    await act(() => eventually(() => icon.length > 1));
    expect([menu.result.current, strategies.result.current]).toEqual([1, 0]);
    expect(icon).toEqual([3, 2]);
    expect(platform.current.world.accounts[0].badges[1]?.status).toBe('seen');
  });

  it('asks for them once, with the account', async () => {
    const { store, countOf } = await openBadges();
    const { FETCH_DONE } = infoHandler;
    store.dispatch(infoHandler.fetchUpdate());
    await eventually(() => countOf(FETCH_DONE) === 2);
    await new Promise((resolve) => setTimeout(resolve, 30));
    expect(
      platform.current.requests.filter(({ path }) => path.endsWith('/notifications/badges')),
    ).toHaveLength(1);
  });
});
