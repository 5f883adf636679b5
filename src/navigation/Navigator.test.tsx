import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import {
  isAtHome,
  isNavigationCorrect,
  isOpenInPrivate,
  navigate,
  navigateBack,
  navigateBackFrom,
  navigateByName,
  navigateToPrivate,
  navigationRef,
  navigatorReady,
  registerPageHitSender,
  restartPrivate,
} from '#/routing/navigate';
import { tokenHandler } from '#/state/auth';
import { windowCalm } from '#/utils/calm';
import { answered, eventually, settled, startStore, useLog, useSandbox } from '#test/testStore';

import { Navigator } from './Navigator';

const hits: string[] = [];
const platform = useSandbox();
useLog();
beforeEach(() => {
  hits.length = 0;
  registerPageHitSender((page) => hits.push(page));
});

async function openApp({ authorized }: { authorized: boolean }) {
  const { store } = await startStore({});
  const app = (isAuthorized: boolean) => (
    <Provider store={store}>
      <Navigator authorized={isAuthorized} />
    </Provider>
  );
  const { rerender, unmount } = render(app(authorized));
  return { store, setAuthorized: (flag: boolean) => rerender(app(flag)), unmount };
}

const current = () => navigationRef.getCurrentRoute()?.name;
const canGoBack = () => navigationRef.canGoBack();

/** Opens the named routes one after the other; "<" is the way back. */
function go(...steps: string[]) {
  for (const step of steps) {
    act(() => {
      if (step === '<') {
        navigateBack();
      } else {
        navigate(step as 'home');
      }
    });
  }
}

/** The investor's open screens, the topmost last. */
const openScreens = () =>
  navigationRef.getRootState()?.routes[0]?.state?.routes.map(({ name }) => name);

it.each([
  ['a second tap opens nothing more', ['faq', 'faq'], ['main', 'faq'], 'faq'],
  ['an open screen is returned to', ['profile', 'faq', 'profile'], ['main', 'profile'], 'profile'],
  ['a tab is found from deep inside', ['profile', 'faq', 'market'], ['main'], 'market'],
  ['an open screen may lie under another', ['profile', 'faq'], ['main', 'profile', 'faq'], 'faq'],
  ['the way back goes through the tabs', ['market', 'chat', 'faq', '<', '<'], ['main'], 'market'],
  ['the way back ends at the first tab', ['market', '<', '<'], ['main'], 'home'],
  ['screens of the other set stay closed', ['faq', 'login-phone'], ['main', 'faq'], 'faq'],
])('signed in, %s', async (_, steps, open, shown) => {
  await openApp({ authorized: true });
  go(...steps);
  expect(openScreens()).toEqual(open);
  expect(isOpenInPrivate('profile')).toBe(open.includes('profile'));
  expect(current()).toBe(shown);
  expect(jest.spyOn(console, 'error')).not.toHaveBeenCalled();
});

it('the way back leads from an article to the one before, and to each of them once', async () => {
  await openApp({ authorized: true });
  const read = (newsId: number) => act(() => void navigate('news', { newsId }));
  const back = () => {
    act(() => navigateBack());
    return navigationRef.getCurrentRoute()?.params;
  };
  [57, 58, 58, 59].forEach(read);
  expect([back(), back()]).toEqual([{ newsId: 58 }, { newsId: 57 }]);
  [58, 57].forEach(read);
  expect(openScreens()).toEqual(['main', 'news']);
});

it('an iPhone closes a screen only by a swipe from its edge, because others turn slides or read charts', async () => {
  await openApp({ authorized: true });
  go('faq');
  const swipes = screen
    .UNSAFE_getAllByType('RNSScreen' as never)
    .map(({ props }) => props.fullScreenSwipeEnabled as string);
  expect(swipes).toEqual(['false', 'false']);
});

it('keeps the first screen below the sign-in, and removes the steps that are left', async () => {
  await openApp({ authorized: false });
  const isPhoneStepDrawn = () =>
    screen.queryByText('Введите номер телефона', { includeHiddenElements: true }) !== null;
  go('login-phone', 'login-password');
  expect(screen.queryByTestId('login-slides')).not.toBeOnTheScreen();
  expect(screen.queryByTestId('login-slides', { includeHiddenElements: true })).toBeOnTheScreen();
  expect(isPhoneStepDrawn()).toBe(false);
  go('<');
  expect(current()).toBe('login-phone');
  // A notice only interrupts the step: what was typed there is kept.
  go('Network');
  expect(isPhoneStepDrawn()).toBe(true);
  go('<', '<', '<');
  expect(current()).toBe('home');
  expect(hits).toEqual([
    'login-phone',
    'login-password',
    'login-phone',
    'Network',
    'login-phone',
    'home',
  ]);
});

it('a sign-out leads to the first screen of visitors, with no way back', async () => {
  const { setAuthorized } = await openApp({ authorized: true });
  go('Network', 'home', 'market', 'faq');
  setAuthorized(false);
  expect(screen.getByTestId('login-slides')).toBeOnTheScreen();
  expect(canGoBack()).toBe(false);
});

it('"Network" stays open when the investor is let in, and leads to their screens', async () => {
  const { setAuthorized } = await openApp({ authorized: false });
  go('Network');
  setAuthorized(true);
  expect(current()).toBe('Network');
  act(() => void navigateToPrivate('company', { loan_id: 17 }));
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'company',
    params: { loan_id: 17 },
  });
  go('<');
  expect(current()).toBe('home');
  // The way back doesn't lead to "Network": what it said is no longer true.
  expect(canGoBack()).toBe(false);
  act(() => void navigateToPrivate('chat'));
  expect(current()).toBe('chat');
});

it.each([
  ['is left', 7, [], ['main']],
  ['is left below the notice of a lost connection', 7, ['Network'], ['main']],
  ['for another loan stays', 8, ['Network'], ['main', 'cancel-restruct']],
  ['stays below a later screen', 7, ['faq'], ['main', 'cancel-restruct', 'faq']],
])('a form whose work is done %s', async (_, loan_id, steps, left) => {
  await openApp({ authorized: true });
  act(() => void navigate('cancel-restruct', { loan_id }));
  go(...steps);
  act(() => navigateBackFrom('cancel-restruct', { loan_id: 7 }));
  expect(openScreens()).toEqual(left);
  expect(current()).toBe(steps[0] ?? 'home');
});

it('there is no way back from "Network" while a signed-in investor has not been let in', async () => {
  const { store } = await openApp({ authorized: false });
  go('login-phone', 'Network');
  act(() => void store.dispatch(tokenHandler.update({ access: 'a', refresh: 'r' })));
  expect(canGoBack()).toBe(false);
  act(() => void store.dispatch(tokenHandler.update()));
  expect(canGoBack()).toBe(true);
});

it('a route named by the platform opens once the investor is let in, and only if it is theirs', async () => {
  const { setAuthorized, unmount } = await openApp({ authorized: false });
  const given = { loan_id: 7, tab_id: 'about', isOpen: true };
  const opened = navigateByName('company', given);
  expect(current()).toBe('home');
  setAuthorized(true);
  await act(() => opened);
  expect(current()).toBe('company');
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ loan_id: 7, tab_id: 'about' });
  // If the route is open already, its screen gets the new parameters.
  go('faq');
  await act(() => navigateByName('company', { loan_id: 8 }));
  expect(openScreens()).toEqual(['main', 'company']);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ loan_id: 8 });
  for (const name of ['AppNotSupported', 'Network', 'login-phone', 'Private', 'nowhere']) {
    await act(() => navigateByName(name, given));
  }
  expect(current()).toBe('company');
  await act(() => navigateByName('market', { tab_id: 'requests' }));
  expect(openScreens()).toEqual(['main']);
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'market',
    params: { tab_id: 'requests' },
  });

  // The route may be named before there is a navigator, such as while the PIN is asked for.
  unmount();
  const early = navigateByName('company', given);
  await openApp({ authorized: true });
  await act(() => early);
  expect(openScreens()).toEqual(['main', 'company']);
  go('<');
  expect([current(), canGoBack()]).toEqual(['home', false]);
});

it('a change of account closes all screens and forgets their parameters', async () => {
  await openApp({ authorized: true });
  act(() => void navigate('analytics', { page_id: 'platform' }));
  go('faq');
  act(() => void restartPrivate());
  expect([current(), canGoBack()]).toEqual(['home', false]);
  go('analytics');
  expect(navigationRef.getCurrentRoute()?.params).toBeUndefined();
});

it('"AppNotSupported" can never be left', async () => {
  const { setAuthorized } = await openApp({ authorized: true });
  go('faq', 'AppNotSupported');
  expect(canGoBack()).toBe(false);
  go('<', 'home', 'Network');
  setAuthorized(false);
  go('<', 'home', 'Network', 'login-phone');
  expect(current()).toBe('AppNotSupported');
  // The screen asks for the latest version. The test ends after the answer.
  await eventually(() => platform.current.requests.length > 0);
  await answered(platform.current.requests[0]);
});

it('does nothing without a navigator, and tells when there is one', async () => {
  let isReady = false;
  const waiting = navigatorReady().then(() => (isReady = true));
  expect(navigate('home')).toBeNull();
  navigateBack();
  expect(isNavigationCorrect()).toBe(false);
  const { unmount } = await openApp({ authorized: true });
  await waiting;
  expect(isNavigationCorrect()).toBe(true);

  unmount();
  isReady = false;
  void navigatorReady().then(() => (isReady = true));
  await openApp({ authorized: false });
  expect(isReady).toBe(true);
});

it('what opens by itself at home waits until the investor has closed their window, or has left', async () => {
  await openApp({ authorized: true });
  const answers: boolean[] = [];
  const ask = () => void isAtHome().then((answer) => answers.push(answer));
  const closeWindow = windowCalm.disturb();
  ask();
  await act(() => settled(50));
  expect(answers).toEqual([]);
  act(closeWindow);
  await eventually(() => answers.length === 1);

  const closeNext = windowCalm.disturb();
  ask();
  await act(() => settled(50));
  go('withdraw');
  await eventually(() => answers.length === 2);
  closeNext();
  expect(answers).toEqual([true, false]);
});
