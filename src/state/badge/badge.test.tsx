import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';

import { BadgeCompleteType, BadgeStatus, type BadgeOverview } from '#/api/app';
import * as phone from '#/platform/notifications';
import { eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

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

/** Makes the platform's answer from the path, completion rule and status of each badge. */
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
  ['a pattern', 'home/*', 1],
  ['a pattern in capitals', 'HOME/*', 1],
  ['a pattern that matches several paths', 'settings/*', 2],
  ['a pattern that ends within a word', 'settings/autoinvest*', 1],
  ['the path of a badge', 'settings/qualification', 1],
  ['a path above those of badges', 'settings', 0],
  ['a path without a badge', 'settings/documents', 0],
  ['a pattern that matches completed badges only', 'old/*', 0],
  ['an empty path', '', 0],
])('counts what is new at %s', (_, path, count) => {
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
  /** The numbers that the app's icon has shown, one after the other. */
  const iconNumbers: number[] = [];
  beforeEach(() => {
    iconNumbers.length = 0;
    jest
      .spyOn(phone, 'setIconBadge')
      .mockImplementation(async (count) => iconNumbers.push(count) > 0);
  });
  afterEach(() => void jest.useRealTimers());

  /** Starts the app and loads the badges. `show` draws an element that leads to a path. */
  async function openBadges() {
    const app = await startStore({});
    app.store.dispatch(infoHandler.fetch());
    await app.until(badgesConfigurationHandler.selector);
    await eventually(() => iconNumbers.length > 0);
    // This is the last thing that happens after the account was loaded. It must not go on after the test.
    await app.until((state) => getEventsQueue(state).length > 0);
    const wrapper = ({ children }: { children: ReactNode }) => (
      <Provider store={app.store}>{children}</Provider>
    );
    const show = (path: string, markSeen?: boolean) =>
      renderHook(() => useBadgeCount(path, markSeen), { wrapper });
    return { ...app, show };
  }

  it('a badge is done once it was on the screen for five seconds, and the icon counts one less', async () => {
    const { store, countOf, show } = await openBadges();
    const reports = () => countOf(badgesMarkAsSeenFormHandler.SUBMIT);
    const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
    jest.useFakeTimers();

    // None of these sees a badge: a pattern, an element that only leads to it, a short look, a path without one.
    const menu = show('settings/*');
    show(STRATEGIES, false);
    show(STRATEGIES).unmount();
    show('nowhere');
    wait(10_000);
    expect(reports()).toBe(0);

    // The five seconds begin again when the badges are loaded anew.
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
    await act(() => eventually(() => iconNumbers.length > 1));
    expect([menu.result.current, strategies.result.current]).toEqual([1, 0]);
    expect(iconNumbers).toEqual([3, 2]);
    expect(platform.current.world.accounts[0].badges[1]?.status).toBe('seen');
  });

  it('the other badges stay if the answer to a seen one lacks them', async () => {
    const route = 'POST /invest/api/account/notifications/badges/{id}/mark_seen';
    platform.current.interfere(route, { malformed: 'empty members' });
    const { store, until } = await startStore({});
    store.dispatch(badgesConfigurationHandler.fetch());
    await until(badgesConfigurationHandler.ready);
    const before = badgesConfigurationHandler.selector(store.getState());
    store.dispatch(badgesMarkAsSeenFormHandler.submit({ id: 1 }));
    await until((state) => badgesMarkAsSeenFormHandler.formSubmitting(state) === false);
    const after = badgesConfigurationHandler.selector(store.getState());
    expect(after?.configurations).toEqual(before?.configurations);
  });

  it('the badges are loaded once, with the account', async () => {
    const { store, countOf } = await openBadges();
    const { FETCH_DONE } = infoHandler;
    store.dispatch(infoHandler.fetchUpdate());
    await eventually(() => countOf(FETCH_DONE) === 2);
    await settled();
    expect(
      platform.current.requests.filter(({ path }) => path.endsWith('/notifications/badges')),
    ).toHaveLength(1);
  });
});
