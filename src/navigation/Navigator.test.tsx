import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { tokenHandler } from '#/state/auth';
import { answered, eventually, startStore, useLog, useSandbox } from '#test/testStore';

import {
  isNavigationCorrect,
  isOpenInPrivate,
  navigate,
  navigateBack,
  navigateByName,
  navigateToPrivate,
  navigationRef,
  navigatorReady,
  registerPageHitSender,
  restartPrivate,
} from './navigate';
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
  ['and ends at the first', ['market', '<', '<'], ['main'], 'home'],
  ['screens of the other set stay closed', ['faq', 'login-phone'], ['main', 'faq'], 'faq'],
])('signed in, %s', async (_, steps, open, shown) => {
  await openApp({ authorized: true });
  go(...steps);
  expect(openScreens()).toEqual(open);
  expect(isOpenInPrivate('profile')).toBe(open.includes('profile'));
  expect(current()).toBe(shown);
  expect(jest.spyOn(console, 'error')).not.toHaveBeenCalled();
});

it('keeps the start below the sign-in, whose steps begin anew each time', async () => {
  await openApp({ authorized: false });
  const isDrawn = (id: RegExp | string) =>
    screen.queryByText(id, { includeHiddenElements: true }) !== null;
  go('login-phone', 'login-password');
  expect(screen.queryByTestId('login-slides')).not.toBeOnTheScreen();
  expect(screen.queryByTestId('login-slides', { includeHiddenElements: true })).toBeOnTheScreen();
  expect(isDrawn('Введите номер телефона')).toBe(false);
  go('<');
  expect(current()).toBe('login-phone');
  // Whoever is interrupted there goes on with what they typed.
  go('Network');
  expect(isDrawn('Введите номер телефона')).toBe(true);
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

it('leads from deep inside to the public start after a sign-out, with no way back', async () => {
  const { setAuthorized } = await openApp({ authorized: true });
  go('Network', 'home', 'market', 'faq');
  setAuthorized(false);
  expect(screen.getByTestId('login-slides')).toBeOnTheScreen();
  expect(canGoBack()).toBe(false);
});

it('stays at "Network" when the investor is let in, and finds their screens from there', async () => {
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
  // What "Network" said is no longer true.
  expect(canGoBack()).toBe(false);
  act(() => void navigateToPrivate('chat'));
  expect(current()).toBe('chat');
});

it('stays at "Network" while somebody is signed in but not let in', async () => {
  const { store } = await openApp({ authorized: false });
  go('login-phone', 'Network');
  act(() => void store.dispatch(tokenHandler.update({ access: 'a', refresh: 'r' })));
  expect(canGoBack()).toBe(false);
  act(() => void store.dispatch(tokenHandler.update()));
  expect(canGoBack()).toBe(true);
});

it('leads where the platform says only once the investor is let in, and to their screens alone', async () => {
  const { setAuthorized, unmount } = await openApp({ authorized: false });
  const given = { loan_id: 7, tab_id: 'about', isOpen: true };
  const opened = navigateByName('company', given);
  expect(current()).toBe('home');
  setAuthorized(true);
  await act(() => opened);
  expect(current()).toBe('company');
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ loan_id: 7, tab_id: 'about' });
  // An open screen is returned to, and shows what is asked for now.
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

  // A navigator that begins with it, as after the PIN.
  unmount();
  const early = navigateByName('company', given);
  await openApp({ authorized: true });
  await act(() => early);
  expect(openScreens()).toEqual(['main', 'company']);
  go('<');
  expect([current(), canGoBack()]).toEqual(['home', false]);
});

it("begins anew for another of the investor's accounts", async () => {
  await openApp({ authorized: true });
  act(() => void navigate('analytics', { page_id: 'platform' }));
  go('faq');
  act(() => void restartPrivate());
  expect([current(), canGoBack()]).toEqual(['home', false]);
  go('analytics');
  expect(navigationRef.getCurrentRoute()?.params).toBeUndefined();
});

it('never leaves "AppNotSupported"', async () => {
  const { setAuthorized } = await openApp({ authorized: true });
  go('faq', 'AppNotSupported');
  expect(canGoBack()).toBe(false);
  go('<', 'home', 'Network');
  setAuthorized(false);
  go('<', 'home', 'Network', 'login-phone');
  expect(current()).toBe('AppNotSupported');
  // It asks for the latest version.
  await eventually(() => platform.current.requests.length > 0);
  await answered(platform.current.requests[0]);
});

it('tells when there is a navigator, and does nothing without one', async () => {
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
